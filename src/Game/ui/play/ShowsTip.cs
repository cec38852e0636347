/*
 * When the pointer enters, the screen's Tip is shown for the item or skill component found at
 * creation, the item first. Leaving, pressing, beginning a drag and being disabled all take it
 * back through Hide. While something is dragged, no tip opens.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells about its item or skill while the pointer is over it.</summary>
public sealed class ShowsTip : Component, IPointerEnter, IPointerExit, IPointerDown, IBeginDrag
{
    private UICharacterItem? item;
    private UICharacterSkill? skill;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (Pointers.Dragged is not null || GameplayScreen.Current is not { } screen)
            return;
        if (item is { Item: not null })
            screen.Tip.Show(item);
        else if (skill is { Skill: not null })
            screen.Tip.Show(skill);
    }

    public void OnPointerExit(PointerEvent pointer) => Hide();

    // Whatever a press opens tells more.
    public void OnPointerDown(PointerEvent pointer) => Hide();

    public void OnBeginDrag(PointerEvent pointer) => Hide();

    protected override void OnCreated() => (item, skill) = (Get<UICharacterItem>(), Get<UICharacterSkill>());

    protected override void OnDisabled() => Hide();

    private void Hide()
    {
        // The cast gives both fields one type for the ??; with neither component there is nothing
        // to take back.
        if ((item as Component ?? skill) is { } owner)
            GameplayScreen.Current?.Tip.Hide(owner);
    }
}
