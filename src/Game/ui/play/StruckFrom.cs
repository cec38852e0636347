/*
 * Note keeps what share of the player's life the last combat text about him named, and OnLateFrame
 * looks for a new blow in the hero's SeenBlow. If IsAhead and IsFought don't rule it out, its
 * striker and time are kept. For Lasts seconds from then PointTo places the sign and the words
 * anew each frame, so they follow both bodies and the camera.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows for a moment who struck the player, and from where, if he can't have seen it, or it was hard and didn't come from ahead.</summary>
[HookOrder(LateFrame = 63)] // when names, speech and signs stand
public sealed class StruckFrom : Component, IGivesWay
{
    private const float Lasts = 1.4f;
    private const float Hard = 0.12f; // of a life
    private const float Beside = -0.3f; // whoever stands nearer to the lens is hard to see
    private const float Faintest = 0.55f;
    private const float Radius = 0.23f; // of the picture's height
    private const float Beyond = 0.05f;
    private const float LeastAside = 0.7f;

    [Authored] private Image sign = null!;
    [Authored] private Label words = null!;
    [Authored] private WidgetGroup group = null!;

    private BaseCharacterEntity? striker;
    /// <summary>
    /// Negative infinity lets the first blow count as new, and in shownAt it keeps the group hidden
    /// until there is one.
    /// </summary>
    private double seenAt = double.NegativeInfinity;
    private double shownAt = double.NegativeInfinity;
    private float share;

    protected override void OnEnabled() => ClientGenericActions.onCombatText += Note;

    protected override void OnDisabled() => ClientGenericActions.onCombatText -= Note;

    protected override void OnLateFrame()
    {
        if (GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() && Camera.Main is { } camera)
        {
            var blow = hero.SeenBlow;
            if (blow.At > seenAt && blow.Striker is { } other)
            {
                // Set before the blow is judged, so one that isn't worth showing isn't judged
                // again in the next frame.
                seenAt = blow.At;
                // A blow of 15 from 100 life is 0.15 and so hard: it is shown even if the first
                // foe struck it, as long as he isn't ahead.
                if (!IsAhead(other, hero, camera) && (share >= Hard || !IsFought(other, camera)))
                {
                    (striker, shownAt) = (other, blow.At);
                    words.Text = blow.Skill is { } skill ? $"{striker.Title}: {skill.Title}" : striker.Title;
                }
            }
            if (striker.Exists() && Time.Now - shownAt < Lasts)
                PointTo(striker.EntityTransform.Position - hero.EntityTransform.Position, hero.OpponentAimTransform.Position, camera);
        }
        var left = 1 - (float)(Time.Now - shownAt) / Lasts;
        group.GameObject.SetActive(left > 0);
        // Full for the first half of the time, then fading evenly to nothing.
        group.Opacity = MathF.Min(1, left * 2);
        // A share of 0.1 gives 0.75; from 0.225 on the sign is opaque.
        sign.Opacity = MathF.Min(1, Faintest + share * 2);
    }

    private void Note(DamageableEntity entity, CombatAmountType type, int amount)
    {
        if (entity == GameInstance.PlayingCharacterEntity && entity.MaxHp > 0)
            share = (float)amount / entity.MaxHp;
    }

    // Others than the first foe are thin where they stand before the lens.
    private static bool IsFought(BaseCharacterEntity striker, Camera camera) =>
        camera.Fought is [var first, ..] && first == striker.EntityTransform && camera.Contains(striker.OpponentAimTransform.Position);

    private static bool IsAhead(BaseCharacterEntity striker, BaseCharacterEntity hero, Camera camera)
    {
        var way = MapPlane.Along(striker.EntityTransform.Position - hero.EntityTransform.Position).Normalized();
        // Both directions are level and of length one, so Beside is a cosine: up to about 107
        // degrees from the camera's view counts as ahead, if the striker is also in the picture.
        return camera.Contains(striker.OpponentAimTransform.Position)
            && Vector3.Dot(way, (camera.Transform.Forward with { Y = 0 }).Normalized()) > Beside;
    }

    private void PointTo(Vector3 way, Vector3 hero, Camera camera)
    {
        var (view, at) = (camera.Transform, camera.WorldToScreen(hero));
        // From pixels to canvas units, counted from the middle of the screen.
        var middle = (new Vector2(at.X, at.Y) - new Vector2(Screen.Width, Screen.Height) / 2) / Canvas.ScreenScale;
        // Zero is ahead, positive to the right, half a turn behind; sine and cosine then put ahead
        // at the top of the screen.
        var angle = MathF.Atan2(Vector3.Dot(way, view.Right), Vector3.Dot(way, (view.Forward with { Y = 0 }).Normalized()));
        var direction = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * ((RectTransform)Transform).Rect.Height;
        var arc = (RectTransform)sign.Transform;
        arc.AnchoredPosition = middle + direction * Radius;
        arc.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -angle);
        if (words.Text.Length == 0)
            return;
        // Upright, and never above him, where numbers rise.
        var text = (RectTransform)words.Transform;
        var side = angle < 0 ? -1 : 1;
        // Straight from behind, direction.X is about 0, so LeastAside moves the words 0.7 × 0.28,
        // about a fifth of the height, to the side.
        var aside = side * MathF.Max(MathF.Abs(direction.X), LeastAside * ((RectTransform)Transform).Rect.Height);
        var (width, height, unit) = (words.PreferredWidth, text.Rect.Height, Canvas.ScreenScale);
        // Half the width is added so that the near edge of the words, not their middle, keeps that
        // distance.
        var place = middle + new Vector2(aside, direction.Y) * (Radius + Beyond) + new Vector2(side * width / 2, 0);
        var own = new Rectangle(-width / 2 * unit, -height / 2 * unit, width * unit, height * unit);
        var (centre, foot) = (new Vector2(Screen.Width, Screen.Height) / 2, FreeRoom.FootOfColumns * unit - own.Y);
        // FightRoom is asked in pixels, hence the factor unit and the division afterwards. If it
        // gives no place, the words stay where they were reckoned.
        if (FightRoom.Take(centre + place * unit, own, foot) is { } free)
            place = (free - centre) / unit;
        text.AnchoredPosition = place;
    }
}
