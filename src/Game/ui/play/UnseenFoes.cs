/*
 * Each late frame walks the detector's characters and gives a sign to those that fight the player,
 * are near enough and have their aim point outside the camera's view. Signs are a fixed pool
 * filled from the front, so the count found so far is also the next free index. PointTo sets each
 * on an ellipse around the middle, then moves it to free room.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Points to whoever fights the player from outside the picture.</summary>
[HookOrder(LateFrame = 61)] // when the camera stands
public sealed class UnseenFoes : Component
{
    private const float Far = 12; // metres
    private const float WhileStriking = 1.6f; // times as large: now is the time to turn, or to roll
    private const float SomeSteps = 4; // farther than he shoots: his arrow is still on its way

    // Of the picture, around its middle.
    private static readonly Vector2 ring = new(0.3f, 0.2f);

    [Authored] private Image[] signs = [];

    protected override void OnLateFrame()
    {
        var shown = 0;
        if (BasePlayerCharacterController.Singleton is PlayerCharacterController { PlayingCharacterEntity: { } hero } controller
            && !hero.IsDead()
            && Camera.Main is { } camera)
        {
            var enemies = controller.EnemyEntityDetector.characters;
            for (var i = 0; i < enemies.Count && shown < signs.Length; i++)
            {
                if (!enemies[i].Exists() || !controller.IsFoughtBy(enemies[i]))
                    continue;
                var way = enemies[i].EntityTransform.Position - hero.EntityTransform.Position;
                // An attack distance of 10 gives a limit of 14; one of 5 gives 9, so 12 holds.
                if (way.Length() < MathF.Max(Far, enemies[i].GetAttackDistance(false) + SomeSteps) && !camera.Contains(enemies[i].OpponentAimTransform.Position))
                {
                    signs[shown].Transform.LocalScale = Vector3.One * (enemies[i].AttackComponent.IsAttacking || enemies[i].UsingSkill is HeavyBlow ? WhileStriking : 1);
                    PointTo(signs[shown++], camera.Transform, way);
                }
            }
        }
        // Signs past the count may still be lit from the last frame; with no hero or camera that
        // is the whole pool.
        for (var i = 0; i < signs.Length; i++)
            signs[i].GameObject.SetActive(i < shown);
    }

    private void PointTo(Image sign, Transform view, Vector3 way)
    {
        var aside = Vector3.Dot(way, view.Right);
        var ahead = Vector3.Dot(way, (view.Forward with { Y = 0 }).Normalized());
        // The small addend keeps a foe straight above or below from giving a zero vector, which
        // would normalize to NaN.
        var direction = Vector2.Normalize(new(aside, ahead + 0.001f));
        var size = ((RectTransform)Transform).Rect;
        var rect = (RectTransform)sign.Transform;
        rect.AnchoredPosition = direction * ring * new Vector2(size.Width, size.Height);
        var (at, half) = (new Vector2(rect.Position.X, rect.Position.Y), rect.WorldRect.Size / 2);
        if (FreeRoom.FindNearest(at, at, new(-half.X, -half.Y, half.X * 2, half.Y * 2)) is { } free)
        {
            rect.Position = new(free, rect.Position.Z);
            // Taken only after the move, so that the room claimed is where the sign ends up.
            FreeRoom.Take(rect.WorldRect);
        }
        // A foe to the right gives (1, 0) and a turn of -90 degrees, clockwise from up.
        rect.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Atan2(direction.X, direction.Y));
    }
}
