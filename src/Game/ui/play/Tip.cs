using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells about what the pointer is over.</summary>
[HookOrder(LateFrame = 62)] // when it is known where that is
public sealed partial class Tip : Component, IGivesWay
{
    private const float Edge = 16;
    private const float CapRoom = 24; // around its letters, and before it
    private const float LongestLine = 400; // of what a button says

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
        OwnKey.Show(skillKey, shown.Skill?.Id, usual: shown.Skill is DodgeRollSkill ? "Jump" : "");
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

    /// <summary>Beside no panel: whoever reads it reads no advice as well.</summary>
    internal static bool IsOverWorld
    {
        get
        {
            foreach (var tip in shown)
            {
                if (tip.owner is { } about && about.Exists() && about.GameObject.GetInParent<PanelAccess>() is null)
                    return true;
            }
            return false;
        }
    }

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

    // He walks, the camera moves, and a panel may still grow, or open. While he only breathes, it rests.
    protected override void OnLateFrame()
    {
        if (owner.Exists() && (Vector2.Distance(Hero.Centre, heroAt) > Sway * Scale || FindFace(owner).WorldRect != toldAt || PanelAccess.OthersPlace != bench || Line != told))
            PlaceWithFacts();
    }

    private void Follow<T>(T place, bool isTaken, Action<T> show) where T : Component
    {
        if (isTaken)
            show(place);
        else
            Hide(place);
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
        around.Clear();
        PlaceWithFacts();
        Light(owner!);
    }

    // One word on a wide plate would cover what stands below it.
    private float FindWidthOfWords()
    {
        var head = title.PreferredWidth + (keyName.Text.Length > 0 ? keyName.PreferredWidth + CapRoom : 0);
        var wanted = MathF.Ceiling(Math.Max(head, text.Text.Length > 0 ? text.PreferredWidth : 0)) + Edge * 2;
        return wanted <= (IsOfButton ? LongestLine : widest) ? wanted : widest;
    }

    private bool IsOfButton => owner is Selectable or NameTip;

    private static RectTransform FindFace(Component asking) => (asking as NameTip)?.Face ?? (RectTransform)asking.Transform;
}
