namespace Zarn.ZarnID;

/// <summary>Explains the advantages of an account to new players, step by step, and then opens the login page.</summary>
public class FirstPage : ZarnIDBasePage
{
    static readonly Color pastPoint = new Color32(0x87, 0x87, 0x87);

    /// <summary>The picture of each step. The template shows the first one.</summary>
    [Stored] public WorldObject[] LeftImgs = [];

    [Stored] public WorldObject[] RightContents = [];
    [Stored] public Image[] Points = [];

    public int CurStep { get; private set; }

    public void NextStep()
    {
        Show(false, pastPoint);
        CurStep++;
        if (CurStep < LeftImgs.Length) Show(true, Color.White);
        else SkipNext();
    }

    public void SkipNext()
    {
        Close();
        Show(PageType.LoginPage).Forget();
    }

    void Show(bool isShown, Color point)
    {
        LeftImgs[CurStep].SetActive(isShown);
        RightContents[CurStep].SetActive(isShown);
        Points[CurStep].Color = point;
    }
}
