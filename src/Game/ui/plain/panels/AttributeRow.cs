/*
 * Shows one attribute of the playing character with its icon and total, a tip while the pointer is
 * over it, and a button that requests an increase. Whoever makes the row must set Attribute before
 * the first frame or pointer event, since both read it unchecked. The button changes no label
 * itself; OnFrame picks up the new total from the character's cached data.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

public sealed class AttributeRow : Component, IPointerEnter, IPointerExit
{
    [Authored] private Image icon = null!;
    [Authored] private Label title = null!;
    [Authored] private Label amount = null!;
    [Authored] private Button raise = null!;

    private int shownAmount = -1;

    public Torvane.Attribute Attribute { get; set; } = null!;

    public void OnPointerEnter(PointerEvent pointer) => PlainGameplay.Current?.Tip.Show(this, (Attribute.Title, Attribute.Description));

    public void OnPointerExit(PointerEvent pointer) => PlainGameplay.Current?.Tip.Hide(this);

    /// <summary>
    /// The handler reads Attribute at the click, so it may be added before Attribute is set.
    /// </summary>
    protected override void OnCreated() =>
        raise.onClick.Add(() => GameInstance.ClientCharacterHandlers?.RequestIncreaseAttributeAmount(
            new() { dataId = Attribute.DataId }, ClientCharacterActions.ResponseIncreaseAttributeAmount));

    /// <summary>
    /// Takes the tip away as well when the row is switched off under the pointer.
    /// </summary>
    protected override void OnDisabled() => PlainGameplay.Current?.Tip.Hide(this);

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        icon.Sprite = Attribute.Icon;
        title.Text = Attribute.Title;
        var total = (int)player.CachedData.Attributes.GetValueOrDefault(Attribute);
        if (total != shownAmount)
        {
            shownAmount = total;
            amount.Text = $"{total}";
        }
        // The limit is checked against the bought points and not the total shown: with 12 shown
        // and 5 of them bought, 5 is passed.
        raise.GameObject.SetActive(Attribute.CanIncreaseAmount(player, Own(player), out _));
    }

    // What was bought with points; the class and the equipment give more.
    private int Own(BasePlayerCharacterEntity player)
    {
        var entries = player.Attributes;
        for (var i = 0; i < entries.Count; i++)
        {
            if (entries[i].dataId == Attribute.DataId)
                return entries[i].amount;
        }
        return 0;
    }
}
