using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A marker in the world. It tells once when the player gets there.</summary>
public partial class NavigatorObject : Component, ITriggerListener
{
    // Something that no way knows of may stand before it.
    private const float AsNearAsCanBe = 6;
    private const float StepsBeside = 2;

    public Image? icon;

    private Action? callback;
    private bool wasOnTheWay;

    /// <summary>Where a sign on the screen points. The one in the world isn't seen then, or there would seem to be two places.</summary>
    public Transform SignPlace => icon?.Transform ?? Transform;

    public bool HasSign { get; set; }

    /// <summary>Whoever was led there and has come as near as he can is there. It is gone once he is sent elsewhere or dies.</summary>
    public bool EndsWithWay { get; set; }

    public void SetIcon(NavaigtorTypeIconData? data)
    {
        icon?.Sprite = data?.Sprite;
        icon?.Colour = data?.Color ?? Colour.White;
    }

    public void SetCallbackOnReachNavigator(Action? onReach) => callback = onReach;

    public void DestroySelf() => GameObject.Destroy();

    protected override void OnFrame()
    {
        icon?.IsEnabled = !HasSign && !PlayerCharacterController.IsFighting;
        var (hadWay, hasWay) = (wasOnTheWay, Errand.IsOnTheWay);
        wasOnTheWay = hasWay;
        if (EndsWithWay && hadWay && !hasWay && (IsPlayerAt(Errand.EndOfWay, StepsBeside) || IsPlayerAt(Transform.Position, AsNearAsCanBe)))
            BeReached();
        else if (EndsWithWay && (GameInstance.PlayingCharacterEntity?.IsDead() == true || Errand.Goal is { } goal && MapPlane.Along(goal - Transform.Position).Length() > AsNearAsCanBe))
            DestroySelf();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (other.GameObject.Tag == GameInstance.Singleton.playerTag)
            BeReached();
    }

    private static bool IsPlayerAt(Vector3 place, float reach) =>
        GameInstance.PlayingCharacterEntity is { } player && MapPlane.Along(player.EntityTransform.Position - place).Length() < reach;

    private void BeReached()
    {
        var reached = callback;
        callback = null;
        reached?.Invoke();
    }
}
