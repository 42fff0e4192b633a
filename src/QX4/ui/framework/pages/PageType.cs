/// <summary>
/// Decides a page's parent, its key handling and which group hides it.
/// </summary>
public enum PageType
{
    BasePage = 0,
    PopPage = 1,
    TabPage = 2,
    TipPage = 3,
    BlockPage = 4,
    SurfacePage = 5,
    BubblePage = 6,
}
