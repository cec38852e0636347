/*
 * Moves the main camera between its own pose and one close to the character's face, depending on
 * whether looks is active. OnEnabled notes the pose, OnLateFrame blends from it, and OnDisabled
 * puts it back.
 */
using Engine.Pictures;

namespace Brevant;

/// <summary>Whoever makes a character comes up to it to choose its looks.</summary>
public sealed class CloserLook : Component
{
    private const float Near = 1.25f;
    private const float EyeHeight = 1.6f;
    private const float Aside = 9.5f; // degrees: the panel takes the left
    private const float Speed = 5;

    [Authored] private NewCharacterPage page = null!;

    /// <summary>Seen while that is being chosen.</summary>
    [Authored] private GameObject looks = null!;

    private Transform? lens;
    private (Vector3 Place, Quaternion Turn) home;
    /// <summary>
    /// 0 is the home pose, 1 the close one.
    /// </summary>
    private float closeness;

    protected override void OnEnabled()
    {
        lens = Camera.Main?.Transform;
        home = lens is null ? default : (lens.Position, lens.Rotation);
        closeness = 0;
    }

    protected override void OnDisabled()
    {
        if (lens.Exists())
            lens.SetPose(home.Place, home.Turn);
    }

    protected override void OnLateFrame()
    {
        if (!lens.Exists() || page.characterModelContainer is not { } stand)
            return;
        // Covers a share of what is left: a frame of 0.02 s takes a tenth of it. The cap at 1
        // keeps a frame longer than 0.2 s from overshooting.
        closeness += ((looks.ActiveInHierarchy ? 1 : 0) - closeness) * Math.Min(1, Time.UnscaledDelta * Speed);
        var eyes = stand.Position + Vector3.UnitY * EyeHeight;
        // Level, so the camera ends at eye height, 1.25 from the eyes on the side it came from.
        var away = (home.Place - eyes) with { Y = 0 };
        var turn = Angles.LookRotation(-away) * Angles.FromEuler(0, -Aside, 0);
        // Blended from home and not from the current pose, so nothing adds up over the frames.
        lens.SetPose(
            Vector3.Lerp(home.Place, eyes + Vector3.Normalize(away) * Near, closeness), Angles.Slerp(home.Turn, turn, closeness));
    }
}
