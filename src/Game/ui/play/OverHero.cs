using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Keeps its widgets right above the player's character.</summary>
[HookOrder(LateFrame = 61)] // when the camera stands
public sealed class OverHero : Component
{
    private static readonly Vector3 overHead = new(0, 2.05f, 0);

    protected override void OnLateFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } hero || !hero.Exists() || Camera.Main is not { } camera)
            return;
        var pixel = camera.WorldToScreen(hero.EntityTransform.Position + overHead);
        Transform.Position = pixel with { Z = 0 };
    }
}
