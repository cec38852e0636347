using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Somebody who has signed in here before. The password is never shown.</summary>
public partial class RememberUserItem : Component
{
    public TextWrapper? userNameText;
    public Button? LoginButton;
    public Button? removeButton;

    public string UserName { get; set; } = "";

    public string Password { get; set; } = "";

    public void Init(string userName, string password)
    {
        (UserName, Password) = (userName, password);
        userNameText?.text = userName;
    }
}
