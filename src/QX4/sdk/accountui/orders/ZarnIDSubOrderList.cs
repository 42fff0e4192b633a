using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The sub page with the account's orders. Pulling or scrolling beyond the end loads the next page.</summary>
public class ZarnIDSubOrderList : SceneBehaviour
{
    /// <summary>How far the list must be pulled, in its own units.</summary>
    const float LoadThreshold = 50;

    readonly List<DisplayOrderData> displayOrderList = [];
    bool isLoading;
    int curPage; // the next to load
    bool allLoaded;

    [Stored] public ScrollRect OrderListScrollRect;

    /// <summary>The label that is shown if there are no orders.</summary>
    [Stored] public WorldObject OrderListNoOrder;

    [Stored] public WorldObject OrderListLoading;

    /// <summary>The row template for orders.</summary>
    [Stored] public OrderItem OrderItemTemplate;

    [Stored] public Transform OrderListContent;

    /// <summary>The created rows. Unused ones are hidden.</summary>
    public List<OrderItem> OrderItems = [];

    /// <summary>Runs when a row is clicked.</summary>
    public Action<DisplayOrderData>? OnTapInfoAction;

    public bool IsLoading
    {
        get => isLoading;
        set
        {
            isLoading = value;
            if (this.IsGone()) return;
            OrderListLoading.SetActive(value);
            OrderListNoOrder.SetActive(false);
        }
    }

    /// <summary>Reloads the list, unless a page is being loaded.</summary>
    public void Refresh() => Reload().Forget();

    /// <summary>Loads the next page.</summary>
    public async Task QueryDisplayOrderList()
    {
        if (allLoaded) return;
        IsLoading = true;
        try
        {
            var page = await VarnelMgr.Inst!.QueryDisplayOrderList(curPage).OrFailure();
            if (this.IsGone()) return;
            if (page.Successful) Add(page.Data ?? []);
            else ZarnIDBasePage.ErrTips(page);
        }
        finally
        {
            IsLoading = false;
        }
    }

    protected override void OnCreated()
    {
        OrderListScrollRect.OnValueChanged.AddListener(OnOrderListScrollValueChanged);
        OrderListScrollRect.WorldObject.AddComponent<OrrinEngine.EventTrigger>().Add(EventTriggerType.Scroll, pointer => OnWheel(pointer!));
    }

    protected override void OnEnabled()
    {
        for (var i = 0; i < displayOrderList.Count; i++) OrderItems[i].UpdateItem();
    }

    void OnOrderListScrollValueChanged(Vector2 position)
    {
        if (IsLoading || OrderListScrollRect.Velocity.Y <= 0) return;
        var content = OrderListScrollRect.Content!;
        var pulled = content.AnchoredPosition.Y - (content.Rect.Height - OrderListScrollRect.ViewRect.Rect.Height);
        if (pulled > LoadThreshold) QueryDisplayOrderList().Forget();
    }

    /// <summary>The wheel can't pull the list past its end, so with the wheel the end itself is enough.</summary>
    void OnWheel(PointerEvent pointer)
    {
        if (!IsLoading && pointer.Scroll.Y < 0 && OrderListScrollRect.VerticalNormalizedPosition < 0.001f) QueryDisplayOrderList().Forget();
    }

    async Task Reload()
    {
        if (IsLoading) return;
        OrderItems.HideAll();
        displayOrderList.Clear();
        (curPage, allLoaded) = (0, false);
        await QueryDisplayOrderList();
        if (!this.IsGone()) OrderListNoOrder.SetActive(allLoaded && displayOrderList.Count == 0); // a failure says nothing about the orders
    }

    void Add(List<DisplayOrderData> orders)
    {
        if (orders.Count == 0) allLoaded = true;
        else curPage++;
        displayOrderList.AddRange(orders);
        OrderItems.Fill(displayOrderList, OrderItemTemplate, OrderListContent, (row, order) =>
        {
            row.SetOrderData(order);
            row.OnTapInfoAction = OnTapInfoAction;
        });
    }
}
