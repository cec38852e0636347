/*
 * Lays soft rings of light on the ground around its object and repaints them in each late frame.
 * OnStarted builds the GroundRings only where there is a window, and Paint returns at once while
 * there are none. Paint brightens the light, narrows it by scaling the object, and takes the
 * danger colour if the AreaUser above it is against the player.
 */
namespace Torvane;

/// <summary>A soft ring of light around ground on which a skill works, or will. It's red for whom that skill hurts.</summary>
public sealed class GroundLight : Component
{
    private const float Dawn = 0.3f;
    private const float Closed = 0.65f;

    private static readonly RingRow[] rows = [new(0.02f), new(0.8f), new(0.95f), new(0.965f), new(0.985f), new(1), new(1), new(1)];
    private static readonly float[] strengths = [0.08f, 0.12f, 0.4f, 1, 1, 0, 0.55f, 0];

    [Authored] private float radius = 3;
    [Authored] private float height = 0.4f;
    [Authored] private Colour colour = Colour.White;

    /// <summary>Seconds in which it shrinks to a third; 0 if it stays as wide.</summary>
    [Authored] private float closesIn;

    private AreaUser? user;
    private GroundRings? rings;
    private double beganAt;

    protected override void OnEnabled() => beganAt = Time.UnscaledNow;

    protected override void OnStarted()
    {
        if (!MainLoop.HasWindow)
            return;
        user = GetInParent<AreaUser>(true);
        rings = new GroundRings(GameObject, rows, turn => RingEdge.Round(turn, radius), height, false);
        Paint();
    }

    protected override void OnLateFrame() => Paint();

    private bool IsDanger => user is not null && GameInstance.PlayingCharacterEntity is { } player && player.Exists() && user.IsAgainst(player);

    private void Paint()
    {
        if (rings is null)
            return;
        var passed = (float)(Time.UnscaledNow - beganAt);
        // Starts at 0.2, so it is seen from its first frame, and is full after 0.24 seconds.
        var share = MathF.Min(1, 0.2f + passed / Dawn);
        // With closesIn at 2, the width is 0.675 after one second and stays at 0.35 after two.
        var width = closesIn > 0 ? 1 - Closed * MathF.Min(1, passed / closesIn) : 1;
        Transform.LocalScale = new Vector3(width, 1, width);
        var shown = IsDanger ? BlowMark.Danger : colour;
        for (var row = 0; row < rows.Length; row++)
            rings.Paint(row, shown.WithAlpha(colour.A * strengths[row] * share));
        rings.Show();
    }
}
