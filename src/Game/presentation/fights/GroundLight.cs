namespace Torvane;

/// <summary>A soft ring of light around ground on which a skill works, or will.</summary>
public sealed class GroundLight : Component
{
    private const int Foot = 6;
    private const double Dawn = 0.3;

    private static readonly float[] rows = [0.02f, 0.8f, 0.95f, 0.965f, 0.985f, 1, 1, 1];
    private static readonly float[] strengths = [0.08f, 0.12f, 0.4f, 1, 1, 0, 0.55f, 0];

    [Authored] private float radius = 3;
    [Authored] private float height = 0.4f;
    [Authored] private Colour colour = Colour.White;

    private GroundRings? rings;
    private double beganAt;

    protected override void OnStarted()
    {
        if (!MainLoop.HasWindow)
            return;
        beganAt = Time.UnscaledNow;
        rings = new GroundRings(GameObject, rows, _ => radius, height);
        Paint();
    }

    protected override void OnLateFrame() => Paint();

    private void Paint()
    {
        if (rings is null)
            return;
        var share = (float)Math.Min(1, 0.2 + (Time.UnscaledNow - beganAt) / Dawn);
        for (var row = 0; row < rows.Length; row++)
        {
            var painted = colour.WithAlpha(colour.A * strengths[row] * share);
            if (row == Foot)
                rings.PaintFoot(row, painted);
            else
                rings.Paint(row, painted);
        }
        rings.Show();
    }
}
