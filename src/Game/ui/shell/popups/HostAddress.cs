using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What friends type who don't find this game by themselves.</summary>
public sealed class HostAddress : Component
{
    protected override void OnCreated()
    {
        var text = (BaseGameNetworkManager.Singleton as LanRpgNetworkManager)?.WhereFriendsJoin;
        Get<Label>()!.Text = text ?? "";
        GameObject.SetActive(text is not null);
    }
}
