using Engine.Widgets;

namespace Torvane;

/// <summary>A toggle that narrows recipes by the kind of weapon, or by rarity. Both kinds work together.</summary>
public partial class UIItemCraftingManager : Component
{
    public UIItemCraftFormulas? formulas;
    public TextWrapper? textType;
    public TextWrapper? textRarity;
    public bool isWeaponType;

    /// <summary>Of the formulas for this kind of weapon.</summary>
    public List<string> filterCategories = [];

    /// <summary>The toggles of the other kind.</summary>
    public ToggleGroup? otherToggles;

    [RunTime] public Toggle? toggle;

    public void UpdateData(bool enabled)
    {
        if (!enabled || otherToggles?.FindOn() is not { } other)
            return;
        var name = GameObject.Name;
        (isWeaponType ? textType : textRarity)?.text = name;
        var categories = isWeaponType ? filterCategories : other.Get<UIItemCraftingManager>()?.filterCategories ?? [];
        formulas?.UpdateData(categories, (isWeaponType ? other.GameObject.Name : name).ToLowerInvariant());
    }

    protected override void OnStarted()
    {
        toggle = Get<Toggle>();
        toggle?.onValueChanged.Add(UpdateData);
    }
}
