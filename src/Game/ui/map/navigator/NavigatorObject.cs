using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A marker in the world. It tells once when the player gets there.</summary>
public partial class NavigatorObject : Component, ITriggerListener
{
    public Image? icon;

    private Action? callback;

    /// <summary>Where a sign on the screen points. The one in the world isn't seen then, or there would seem to be two places.</summary>
    public Transform SignPlace => icon?.Transform ?? Transform;

    public bool HasSign { get; set; }

    public void SetIcon(NavaigtorTypeIconData? data)
    {
        icon?.Sprite = data?.Sprite;
        icon?.Colour = data?.Color ?? Colour.White;
    }

    public void SetCallbackOnReachNavigator(Action? onReach) => callback = onReach;

    public void DestroySelf() => GameObject.Destroy();

    protected override void OnFrame() => icon?.IsEnabled = !HasSign && !PlayerCharacterController.IsFighting;

    public void OnTriggerEnter(Collider other)
    {
        if (other.GameObject.Tag != GameInstance.Singleton.playerTag)
            return;
        var reached = callback;
        callback = null;
        reached?.Invoke();
    }
}
