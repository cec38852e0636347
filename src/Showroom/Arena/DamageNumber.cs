/*
 * Shows a damage figure in the world above its target: Show builds the object with its label, and
 * OnFrame then lifts and fades it.
 */
namespace Showroom;

/// <summary>Rises from who was hit.</summary>
internal sealed class DamageNumber : Component
{
    private Label label = null!;

    public static void Show(Transform target, int damage)
    {
        var made = Canvas.MakeInWorld("Damage", null, new Vector2(100, 40)).GameObject;
        made.Transform.Position = target.Position + new Vector3(0, 2, 0);
        made.Add<BillboardController>();
        made.Add<AutoDestroy>().lifeTime = 0.8f;
        var number = made.Add<DamageNumber>();
        // OnFrame uses the label without a check, so it has to be set here, before a frame runs.
        number.label = Assets.Instantiate("Widgets/WorldText", made)!.Get<Label>()!;
        number.label.Text = $"{damage}";
        number.label.Rect.Anchor = Anchor.Fill;
        number.label.Alignment = Anchor.Centre;
        number.label.Colour = new Colour(1, 0.85f, 0.5f);
    }

    protected override void OnFrame()
    {
        // In its 0.8 seconds it climbs 0.8 units and loses 0.8 of opacity.
        Transform.Position += new Vector3(0, Time.Delta, 0);
        label.Opacity -= Time.Delta;
    }
}
