namespace Zarn.ZarnID;

/// <summary>The account centre's full screens.</summary>
public enum PageType
{
    GuidePage = 0,
    LoginPage = 1,
    MainPage = 2,
}
