namespace Zarn.Varnel;

/// <summary>The verified identity of the account's owner.</summary>
public class RealNameInfo
{
    [NotLogged] public string? RealName { get; set; }
    [NotLogged] public string? IdentityCard { get; set; }
    public int Age { get; set; }
}
