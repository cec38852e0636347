using System.Security.Cryptography;
using System.Text;
using Brevant;
using Engine.Storage;

namespace Torvane.MMO;

// A guest has an account that belongs to his device. The studio's service makes it.
public partial class UIMmoLogin
{
    public void OnRequestGuestLogin() => ServerApi.RequestGuestLogin(OnGuestLoginCompleted, OnGuestLoginFailed);

    public void OnGuestLoginFailed(string message) =>
        UISceneGlobal.Singleton?.ShowMessageDialog(LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_ERROR)), message);

    public void OnGuestLoginCompleted()
    {
        IsGuestLogin = true;
        Preferences.SetInt(GuestLoginKey, 1);
        Send(DeviceId.Value, HashPasswordMD5(DeviceId.Value));
    }

    /// <summary>As the service does it.</summary>
    public string HashPasswordMD5(string text) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(WebServiceSetting.Current.guestPasswordSalt + text)));
}
