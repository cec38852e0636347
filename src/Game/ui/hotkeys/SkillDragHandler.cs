/*
 * Lets a skill be dragged out of a list or off a hotkey. SetupForSkills or SetupForHotkey has to
 * run first, as CanDrag and OnEndDrag go by the Location and source they store. A drag from a
 * hotkey that is dropped nowhere can clear that key.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Drags a skill to a hotkey, or off it.</summary>
public abstract partial class SkillDragHandler<TUI> : UIDragHandler where TUI : UIBase
{
    public bool requireDropArea;
    public bool enableUnassignHotkeyAction = true;

    public enum SourceLocation
    {
        Skills = 0,
        Hotkey = 1,
    }

    public SourceLocation Location { get; protected set; }

    public TUI? UISkill { get; protected set; }

    public UICharacterHotkey? UIHotkey { get; protected set; }

    public TUI? CacheUI => field ??= Get<TUI>();

    /// <summary>
    /// Before any setup Location is Skills and UISkill is null, so nothing can be dragged.
    /// </summary>
    public override bool CanDrag => Location switch
    {
        SourceLocation.Skills => UISkill.Exists(),
        SourceLocation.Hotkey => UIHotkey.Exists(),
        _ => false,
    };

    public void SetupForSkills(TUI uiSkill) => (UISkill, Location) = (uiSkill, SourceLocation.Skills);

    public void SetupForHotkey(UICharacterHotkey uiCharacterHotkey) => (UIHotkey, Location) = (uiCharacterHotkey, SourceLocation.Hotkey);

    public override void OnEndDrag(PointerEvent pointer)
    {
        // Read before the base call, which ends the drag and could change it.
        var isScrolling = IsScrolling;
        base.OnEndDrag(pointer);
        // CanDrag has confirmed UIHotkey for this Location.
        if (!isScrolling && !IsDropped && CanDrag && !requireDropArea && enableUnassignHotkeyAction && Location == SourceLocation.Hotkey)
            GameInstance.PlayingCharacterEntity?.UnAssignHotkey(UIHotkey!.hotkeyId);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (CacheUI?.CacheRoot is { } root)
            rootTransform = root.Transform;
    }
}
