using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells about what the pointer is over, and makes way for the player's head when the camera moves.</summary>
[HookOrder(LateFrame = 62)] // when it is known where that is
public sealed partial class Tip : Component
{
    private const float Gap = 8;
    private const float Low = 100;
    private const float OverHotkeys = 124; // where panels end
    private const float Highest = 76; // over the weapons and the hints above them
    private const float Step = 4;
    private const float Edge = 16;
    private const float CapRoom = 24; // around its letters, and before it
    private const float LongestLine = 400; // of what a button says
    private const int ShortSign = 2; // like the number on a slot
    private const float Calm = 12; // the head that it stands above never rests

    [Authored] private GameObject words = null!;
    [Authored] private Label title = null!;
    [Authored] private Label text = null!;

    // Behind the title.
    [Authored] private KeyCap key = null!;
    [Authored] private Label keyName = null!;

    [Authored] private UICharacterItem item = null!;
    [Authored] private FactGroups itemFacts = null!;
    [Authored] private UICharacterSkill skill = null!;
    [Authored] private KeyCap skillKey = null!;
    [Authored] private SkillDamage skillDamage = null!;

    private static readonly LiveList<Tip> shown = [];

    private Component? owner;
    private float widest;

    // Words of the panel stand where it would be nearest to its button.
    private bool isCrowded;

    // It stands farther from its thing than it would without him.
    private bool isOffHead;

    public void Show(Component newOwner, string newTitle, string newText, string pressed = "") => Ask(newOwner, () =>
    {
        (title.Text, text.Text) = (newTitle, newText);
        text.GameObject.SetActive(newText.Length > 0);
        key.Show(pressed, pressed);
        Open(words);
    });

    public void Show(UICharacterItem shown) => Ask(shown, () =>
    {
        item.Setup(shown.Data, shown.Character, shown.IndexOfData);
        Open(item.GameObject);
    });

    public void Show(UICharacterSkill shown) => Ask(shown, () =>
    {
        skill.Setup(shown.Data, shown.Character, shown.IndexOfData);
        ShowKey(shown.Skill);
        skillDamage.Show();
        Open(skill.GameObject);
    });

    /// <summary>Unless it tells about something else by now.</summary>
    public void Hide(Component oldOwner)
    {
        if (owner != oldOwner)
            return;
        (owner, waiting) = (null, null);
        GameObject.SetActive(false);
    }

    /// <summary>It looks like a button that has opened, so Escape is for it. False if there is none.</summary>
    public bool HideWay()
    {
        if (owner is not WayTip way || !way.Exists())
            return false;
        Hide(way);
        return true;
    }

    internal bool IsFree => !owner.Exists();

    internal static void AddPlaces(List<Rectangle> places)
    {
        foreach (var tip in shown)
            places.Add(((RectTransform)tip.Transform).WorldRect);
    }

    internal static bool IsAnyOver(Rectangle place)
    {
        foreach (var tip in shown)
        {
            if (((RectTransform)tip.Transform).WorldRect.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled()
    {
        shown.Remove(this);
        PutOut();
    }

    protected override void OnFrame()
    {
        // Whoever presses a button knows what it is for.
        if (owner is NameTip or WayTip && Mouse.WentDown(MouseButton.Left) || owner.Exists() && HidesFight(owner))
            Hide(owner);
        // What was let go over a place lies there a moment later.
        else if (owner is UICharacterItem place && (place.CharacterItem != item.CharacterItem || place.Level != item.Level))
            Follow(place, place.Item is not null, Show);
        else if (owner is UICharacterSkill line && (line.CharacterSkill != skill.CharacterSkill || line.Level != skill.Level))
            Follow(line, line.Skill is not null, Show);
    }

    protected override void OnLateFrame()
    {
        if (!owner.Exists())
            return;
        var before = Transform.Position;
        var hidesHead = ((RectTransform)Transform).WorldRect.Meet(SeenBodies.HeroHead) is { Width: > 0, Height: > 0 };
        if (hidesHead || isOffHead)
            Place();
        if (!hidesHead && Vector3.Distance(before, Transform.Position) < Calm * Canvas.ScreenScale)
            Transform.Position = before;
    }

    private void Follow<T>(T place, bool isTaken, Action<T> show) where T : Component
    {
        if (isTaken)
            show(place);
        else
            Hide(place);
    }

    private void ShowKey(BaseSkill? used)
    {
        skillKey.Show(used is DodgeRollSkill ? "Jump" : "", "");
        foreach (var hotkey in GameInstance.PlayingCharacterEntity?.Hotkeys ?? [])
        {
            if (hotkey.type == HotkeyType.Skill && hotkey.relateId == used?.Id)
                skillKey.Show($"Hotkey{hotkey.hotkeyId}", hotkey.hotkeyId);
        }
    }

    private void Open(GameObject body)
    {
        foreach (var other in (GameObject[])[words, item.GameObject, skill.GameObject])
            other.SetActive(other == body);
        var rect = (RectTransform)Transform;
        if (widest == 0)
            widest = rect.Size.X;
        rect.Size = rect.Size with { X = body == words ? FindWidthOfWords() : widest };
        GameObject.SetActive(true);
        itemFacts.Settle();
        LayoutQueue.Run(); // it has to know how large it is
        isCrowded = HidesWords();
        Place();
        Light(owner!);
    }

    private void Place() => Place(FindFace(owner!).WorldRect, FindPanel(FindFace(owner!)).WorldRect);

    // One word on a wide plate would cover what stands below it.
    private float FindWidthOfWords()
    {
        var head = title.PreferredWidth + (keyName.Text.Length > 0 ? keyName.PreferredWidth + CapRoom : 0);
        var wanted = MathF.Ceiling(Math.Max(head, text.Text.Length > 0 ? text.PreferredWidth : 0)) + Edge * 2;
        return wanted <= (IsOfButton ? LongestLine : widest) ? wanted : widest;
    }

    private bool IsOfButton => owner is Selectable or NameTip;

    private static RectTransform FindFace(Component asking) => (asking as NameTip)?.Face ?? (RectTransform)asking.Transform;

    // The nearest thing around it that looks like a panel.
    private static RectTransform FindPanel(Transform at)
    {
        for (var above = at; above is not null; above = above.Parent)
        {
            if (above.GameObject.Get<PanelAccess>() is not null || above.GameObject.Get<TipArea>() is not null)
                return (RectTransform)above;
        }
        return (RectTransform)at;
    }

    // A wide one would lie on the end of the next bar, too.
    private static float RaiseOver(Rectangle place)
    {
        for (var raised = 0f; raised <= Highest; raised += Step)
        {
            var y = place.Y + raised * Canvas.ScreenScale;
            if (!CoversNames.IsAnyOver(place with { Y = y }, isForTip: true))
                return y;
        }
        return place.Y;
    }

    // Above the hotkeys ends whatever is open: its buttons would lie under the tip.
    private static float KeepOffPanels(Rectangle place, float gap)
    {
        var step = gap * 2;
        for (var aside = 0f; aside < Screen.Width; aside += step)
        {
            foreach (var x in (ReadOnlySpan<float>)[place.X - aside, place.X + aside])
            {
                if (x >= gap && x + place.Width + gap <= Screen.Width && !PanelAccess.IsTaken(place with { X = x }, null) && !HidesHero(place with { X = x }))
                    return x;
            }
        }
        return place.X;
    }

    // Or left of all the buttons, if something stands there.
    private (float X, float Y) StandBelow(Rectangle thing, Rectangle place, float gap)
    {
        var left = thing.X;
        var buttons = FindPanel(FindFace(owner!));
        foreach (var other in buttons.Children)
        {
            if (other is RectTransform { GameObject.ActiveInHierarchy: true } button)
                left = Math.Min(left, button.WorldRect.X);
        }
        var beside = place with { X = left - gap - place.Width, Y = thing.Centre.Y - place.Height / 2 };
        return CoversNames.IsAnyOver(place) && !CoversNames.IsAnyOver(beside) ? (beside.X, beside.Y) : (place.X, place.Y);
    }

    // A few words between him and the hotkeys don't.
    private static bool HidesHero(Rectangle place) =>
        place.Height > Low * Canvas.ScreenScale && place.Meet(SeenBodies.HeroBody) is { Width: > 0, Height: > 0 };

    // One wants to see oneself in what one tries on. Below it there is more room.
    private static float KeepOffHead(Rectangle place, float gap)
    {
        var head = SeenBodies.HeroHead;
        if (place.Meet(head) is not { Width: > 0, Height: > 0 })
            return place.Y;
        return head.Y - place.Height >= OverHotkeys * Canvas.ScreenScale ? head.Y - place.Height
            : head.Top + place.Height + gap <= Screen.Height ? head.Top
            : place.Y;
    }

    private bool HidesWords()
    {
        var face = FindFace(owner!);
        var scale = Canvas.ScreenScale;
        var panel = FindPanel(face);
        if (!IsOfButtonIn(panel.WorldRect))
            return false;
        var size = ((RectTransform)Transform).Size * scale;
        var (x, y) = FindPlaceAbove(face.WorldRect, panel.WorldRect, size, Gap * scale);
        var place = new Rectangle(x, y, size.X, size.Y);
        return panel.GameObject.GetAllInChildren<Label>().Any(label => label.LetterCount > ShortSign && place.Meet(FindWords(label)) is { Width: > 0, Height: > 0 });
    }

    private static Rectangle FindWords(Label label)
    {
        var place = label.Rect.WorldRect;
        var width = Math.Min(place.Width, label.ShownWidth * Canvas.ScreenScale);
        var height = Math.Min(place.Height, label.PreferredHeight * Canvas.ScreenScale);
        return new(place.X + (place.Width - width) * label.Alignment.X, place.Y + (place.Height - height) * label.Alignment.Y, width, height);
    }

    private bool IsOfButtonIn(Rectangle panel) =>
        IsOfButton && panel.Height > Low * Canvas.ScreenScale && owner!.GameObject.GetInParent<PanelAccess>() is not null; // else it would push signs in the world away

    // Farther away it would seem to be about something else. Below it is the pointer.
    private static (float X, float Y) FindPlaceAbove(Rectangle thing, Rectangle panel, Vector2 size, float gap)
    {
        var x = Math.Clamp(thing.Centre.X - size.X / 2, panel.X + gap, Math.Max(panel.X + gap, panel.Right - gap - size.X));
        x = Math.Clamp(x, gap, Math.Max(gap, Screen.Width - size.X - gap));
        return (x, thing.Top + gap + size.Y + gap <= Screen.Height ? thing.Top + gap : thing.Y - gap - size.Y);
    }

    // Above a bar or below one at the top, beside a high panel, so that nothing in it is covered; always on the screen.
    private void Place(Rectangle thing, Rectangle panel)
    {
        var rect = (RectTransform)Transform;
        var scale = Canvas.ScreenScale;
        var size = rect.Size * scale;
        var gap = Gap * scale;
        var screen = new Vector2(Screen.Width, Screen.Height);
        if (!isCrowded && IsOfButtonIn(panel))
        {
            var above = FindPlaceAbove(thing, panel, size, gap);
            isOffHead = false;
            Transform.Position = new Vector3(above.X + size.X * rect.Pivot.X, above.Y + size.Y * rect.Pivot.Y, 0);
            return;
        }
        var isBeside = panel.Height > Low * scale || owner is WayTip; // above it stand the hero's own bars
        var x = !isBeside ? thing.Centre.X - size.X / 2 : panel.X > size.X + gap ? panel.X - gap - size.X : panel.Right + gap;
        var y = isBeside ? thing.Top - size.Y : panel.Top + gap;
        if (!isBeside && y + size.Y + gap > screen.Y)
            (x, y) = StandBelow(thing, new(Math.Min(x, panel.Right - size.X), panel.Y - gap - size.Y, size.X, size.Y), gap); // not on the map beside it
        else if (!isBeside)
        {
            x = KeepOffPanels(new(Math.Clamp(x, gap, Math.Max(gap, screen.X - size.X - gap)), y, size.X, size.Y), gap);
            y = RaiseOver(new(x, y, size.X, size.Y));
        }
        // Between two panels it stands in the middle.
        if (isBeside && PanelAccess.IsTaken(new(x - gap / 2, y, size.X + gap, size.Y), null))
            x += x > panel.X ? -gap / 2 : gap / 2;
        var beside = Math.Max(y, OverHotkeys * scale);
        if (isBeside)
            y = KeepOffHead(new(x, beside, size.X, size.Y), gap);
        isOffHead = isBeside && y != beside;
        // Between a shop and the bag there is no room beside him.
        if (isBeside && !words.ActiveSelf && HidesHero(new(x, y, size.X, size.Y)))
            y = OverHotkeys * scale;
        // A few words have room beside the panel above him, or else over their own thing.
        var body = SeenBodies.HeroBody;
        if (isBeside && words.ActiveSelf && new Rectangle(x, y, size.X, size.Y).Meet(body) is { Width: > 0, Height: > 0 })
            (x, y) = body.Top + size.Y <= panel.Top ? (x, body.Top) : (thing.X, thing.Top + gap);
        x = Math.Clamp(x, gap, Math.Max(gap, screen.X - size.X - gap));
        y = Math.Clamp(y, gap, Math.Max(gap, screen.Y - size.Y - gap));
        Transform.Position = new Vector3(x + size.X * rect.Pivot.X, y + size.Y * rect.Pivot.Y, 0);
    }
}
