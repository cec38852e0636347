using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Whatever is refused is told at one place, where the player learns to look: below the hero, see <see cref="BelowHero"/>. A talk takes that
/// place, so the line stands on it, and a panel as high as the picture has room for it above its main button.
/// </summary>
public sealed class RefusalPlace : Component, IGivesWay
{
    private const float AtFoot = 8; // where no hotkeys are
    private const float Edge = 16;
    private const float BesidePanel = 440;
    private const float OverTalk = 8;

    private WidgetGroup group = null!;
    private bool wasBelowPanel;
    private readonly SceneChange scene = new();
    private GameObject? last; // that was read

    /// <summary>The keys wait meanwhile.</summary>
    internal static bool IsRead { get; private set; }

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnDisabled() => IsRead = false;

    protected override void OnLateFrame()
    {
        var isBelowPanel = !PanelAccess.IsNoneOpen || UISceneGlobal.Singleton is { IsAsking: true };
        if (isBelowPanel && !wasBelowPanel)
            EndLines();
        wasBelowPanel = isBelowPanel;
        if (scene.Look())
            EndLines(isNewScene: true);
        var line = FindLine();
        last = line?.GameObject;
        IsRead = line is not null && !Prompt.IsAnyUrgent;
        group.Opacity = IsRead ? 1 : 0;
        if (!IsRead)
            return;
        var (scale, inPanel) = (Canvas.ScreenScale, WordsInPanel.Place);
        Wrap(line!, inPanel?.Width / scale ?? FindWidest(line!, scale));
        var size = line!.WorldRect;
        var foot = inPanel is { } room ? new(room.Centre.X, room.Y) : FindFoot(size, scale);
        ((RectTransform)Transform).AnchoredPosition = new((foot.X - Screen.Width / 2f) / scale, foot.Y / scale);
        BelowHero.Take(size with { X = foot.X - size.Width / 2, Y = foot.Y });
    }

    private RectTransform? FindLine()
    {
        foreach (var child in Transform.Children)
        {
            if (child is RectTransform { GameObject.ActiveSelf: true } line)
                return line;
        }
        return null;
    }

    // Beside a panel a long one has room in two rows.
    private static float FindWidest(RectTransform line, float scale)
    {
        var (text, beside) = Measure(line);
        var whole = line.WorldRect with { Width = Math.Min(text.PreferredWidth + beside, BelowHero.Widest) * scale };
        return TalkPlace.Top <= 0 && FindRoomBeside(whole, scale) is null ? BesidePanel : BelowHero.Widest;
    }

    private static void Wrap(RectTransform line, float most)
    {
        var (text, beside) = Measure(line);
        text.GetOrAdd<LayoutElement>().Width = MathF.Ceiling(Math.Min(text.PreferredWidth, most - beside));
        LayoutQueue.Run();
    }

    private static (Label Text, float Beside) Measure(RectTransform line)
    {
        var padding = line.GameObject.Get<RowLayout>()!.Padding;
        return (line.GameObject.GetInChildren<Label>()!, padding.Left + padding.Right);
    }

    // Those of a house reach further down.
    private static Vector2 FindFoot(Rectangle line, float scale)
    {
        var middle = Screen.Width / 2f;
        if (TalkPlace.Top is > 0 and var talk)
            return new(middle, talk + OverTalk * scale);
        return FindRoomBeside(line, scale) ?? new(middle, AtFoot * scale);
    }

    // To the left of whatever panel is open.
    private static Vector2? FindRoomBeside(Rectangle line, float scale)
    {
        var (height, left) = (BelowHero.Height * scale, (Screen.Width - line.Width) / 2f);
        while (left > Edge * scale && PanelAccess.IsAnyOver(new(left, height, line.Width, line.Height)))
            left -= Edge * scale;
        return left > Edge * scale ? new(left + line.Width / 2, height) : null;
    }

    // What was said about the world doesn't cut into a talk. Elsewhere nothing of it matters any more, but what is new is about that place.
    private void EndLines(bool isNewScene = false)
    {
        var isDead = GameInstance.PlayingCharacterEntity is { } hero && hero.IsDead();
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            var line = Transform.Children[i].GameObject;
            var lasting = line.Get<LastingLine>();
            if (lasting is not null && !isNewScene)
                lasting.Hide();
            else if (isNewScene ? isDead || lasting is not null || line == last : line.ActiveSelf)
                line.Destroy();
        }
    }
}
