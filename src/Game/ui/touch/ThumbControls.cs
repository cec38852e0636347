using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// The controls for thumbs. Four skills stand around the attack button, where a thumb reaches them, the others on a second page.
/// Who works in a panel sees none of that, and all skills in one row, so that he can put others there.
/// </summary>
[HookOrder(LateFrame = 10)]
public sealed class ThumbControls : Component
{
    // Out of the picture, and of every finger's reach.
    private static readonly Vector3 away = new(0, -10000, 0);

    [Authored] private GameObject controls = null!;
    [Authored] private GameObject arranging = null!;
    [Authored] private RectTransform attack = null!;

    /// <summary>They move and grow with the attack button, and show where the skills will stand.</summary>
    [Authored] private RectTransform[] standIns = [];

    [Authored] private GameObject ground = null!;
    [Authored] private RectTransform[] keys = [];

    /// <summary>Of a page's keys, from the middle of the attack button.</summary>
    [Authored] private Vector2[] places = [];

    /// <summary>Everything beside the attack button is round.</summary>
    [Authored] private Sprite plate = null!;

    [Authored] private Sprite ring = null!;

    private readonly List<(Image Image, Sprite? Square)> marks = [];
    private int page;
    private LayoutElement[] elements = [];
    private UICharacterHotkey[] hotkeys = [];

    /// <summary>Whether the keys stand around the attack button, and not in the bar below an open panel.</summary>
    public static bool AreSpread { get; private set; } = true;

    /// <summary>For a button.</summary>
    public void TurnPage() => page = (page + 1) * places.Length < keys.Length ? page + 1 : 0;

    protected override void OnCreated()
    {
        elements = [.. keys.Select(key => key.GameObject.GetOrAdd<LayoutElement>())];
        hotkeys = [.. keys.Select(key => key.GameObject.Get<UICharacterHotkey>()!)];
        foreach (var hotkey in hotkeys)
        {
            foreach (var mark in (ReadOnlySpan<GameObject?>)[hotkey.choosingMark, hotkey.pressedMark])
                marks.AddRange((mark?.GetAllInChildren<Image>(includeInactive: true) ?? []).Select(image => (image, image.Sprite)));
        }
        for (var i = 0; i < standIns.Length; i++)
            standIns[i].AnchoredPosition = places[i];
        Spread(true);
    }

    protected override void OnLateFrame()
    {
        var isArranging = arranging.ActiveInHierarchy;
        var areHandsFree = isArranging || PanelAccess.IsNoneOpen;
        if (areHandsFree != AreSpread)
            Spread(areHandsFree);
        controls.SetActive(areHandsFree);
        foreach (var standIn in standIns)
            standIn.GameObject.SetActive(isArranging);
        ground.SetActive(!areHandsFree);
        for (var i = 0; i < keys.Length; i++)
        {
            elements[i].IsIgnored = areHandsFree;
            if (areHandsFree)
                Place(keys[i], IsTaken(hotkeys[i]) ? i - page * places.Length : -1);
        }
    }

    // In the bar they look like the slots beside them.
    private void Spread(bool areSpread)
    {
        AreSpread = areSpread;
        foreach (var hotkey in hotkeys)
            hotkey.Get<SunkenWhileEmpty>()?.Use(areSpread ? plate : null);
        foreach (var (image, square) in marks)
            image.Sprite = areSpread ? ring : square;
    }

    // A black hole in the picture helps nobody. Things are put there from the bag, and then all places are seen.
    private static bool IsTaken(UICharacterHotkey hotkey) => !hotkey.placeHolders.IsAnyActive();

    private void Place(RectTransform key, int place)
    {
        var middle = attack.WorldRect.Centre;
        var wanted = place >= 0 && place < places.Length
            ? new Vector3(middle + places[place] * attack.LocalScale.X * Canvas.ScreenScale, 0)
            : away;
        var shift = wanted - new Vector3(key.WorldRect.Centre, 0);
        if (shift.LengthSquared() > 0.01f)
            key.Position += shift;
    }
}
