namespace Zarn.Varnel;

/// <summary>A device that is logged in to the account.</summary>
public class LoginDeviceInfo
{
    public string? DeviceName { get; set; }
    public string? DeviceId { get; set; }
    public string? CityName { get; set; }

    /// <summary>Time of the login in Unix seconds.</summary>
    public long LoginTime { get; set; }
}
