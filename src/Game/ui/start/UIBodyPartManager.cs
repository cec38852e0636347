/*
 * Connects one body part of a character model with two lists of entries, for its looks and its
 * colours. SetCharacterModel finds the component by modelSettingId and fills the model list.
 * Selecting the first entry there raises OnSelectModelUI, which applies the look and rebuilds the
 * colour list, whose own selection applies the colour through OnSelectColorUI. This chain needs
 * its listeners in place before the first selection. Without a matching component both roots are
 * hidden and selections are ignored.
 */
namespace Torvane;

/// <summary>Offers the looks of one part of the body, and shows each choice at once.</summary>
public partial class UIBodyPartManager : Component
{
    public string modelSettingId = "";
    public GameObject? uiModelRoot;
    public UIBodyPartModelOption? uiSelectedModel;
    public UIBodyPartModelOption? uiModelPrefab;
    public Transform? uiModelContainer;
    public GameObject? uiColorRoot;
    public UIBodyPartColorOption? uiSelectedColor;
    public UIBodyPartColorOption? uiColorPrefab;
    public Transform? uiColorContainer;

    private readonly UISelectionManagerShowOnSelectEventManager<PlayerCharacterBodyPartComponent.ModelOption?, UIBodyPartModelOption>
        modelUIEventSetupManager = new();

    private readonly UISelectionManagerShowOnSelectEventManager<PlayerCharacterBodyPartComponent.ColorOption?, UIBodyPartColorOption>
        colorUIEventSetupManager = new();

    /// <summary>
    /// Set together with component, so wherever component is not null, the handlers may use the
    /// model without a check.
    /// </summary>
    private BaseCharacterModel? model;
    private PlayerCharacterBodyPartComponent? component;

    /// <summary>
    /// Like the other list and the two selection managers, made on first use, because
    /// SetCharacterModel can come before OnEnabled.
    /// </summary>
    public UIList ModelList => field ??= Add<UIList>().With(uiModelPrefab?.GameObject, uiModelContainer);

    public UIList ColorList => field ??= Add<UIList>().With(uiColorPrefab?.GameObject, uiColorContainer);

    public UIBodyPartModelListSelectionManager ModelSelectionManager => field ??= GetOrAdd<UIBodyPartModelListSelectionManager>();

    public UIBodyPartColorListSelectionManager ColorSelectionManager => field ??= GetOrAdd<UIBodyPartColorListSelectionManager>();

    /// <summary>The part begins with its first look and colour.</summary>
    public void SetCharacterModel(BaseCharacterModel model)
    {
        this.model = model;
        // The search begins at the entity above the model, so parts beside the model are found,
        // too. A model without such an entity is searched itself.
        var body = model.GetInParent<BasePlayerCharacterEntity>(includeInactive: true)?.GameObject ?? model.GameObject;
        component = Array.Find(
            body.GetAllInChildren<PlayerCharacterBodyPartComponent>(includeInactive: true), part => part.modelSettingId == modelSettingId);
        component?.SetupCharacterModelEvents(model);
        // A page that opens chooses the first look before its parts are enabled.
        Listen();
        // With no colour selected, SetupColorList begins at 0 instead of taking over the index
        // from the previous model.
        ColorSelectionManager.DeselectSelectedUI();
        SetupModelList();
    }

    public void OnSelectModelUI(UIBodyPartModelOption option)
    {
        if (component is null)
            return;
        // The look is set before the colour list is built, because the colours on offer are those
        // of the chosen look.
        component.SetModel(option.Index);
        model!.UpdateEquipmentModels();
        SetupColorList();
    }

    public void OnSelectColorUI(UIBodyPartColorOption option)
    {
        if (component is null)
            return;
        component.SetColor(option.Index);
        model!.UpdateEquipmentModels();
    }

    public void SetupModelList()
    {
        var hasOptions = component is { MaxModelOptions: > 0 };
        uiModelRoot?.SetActive(hasOptions);
        if (!hasOptions)
        {
            uiColorRoot?.SetActive(false);
            return;
        }
        // The old entries leave the selection before new ones are made, so that index 0 below
        // means the first new entry.
        ModelSelectionManager.DeselectSelectedUI();
        ModelSelectionManager.Clear();
        ModelList.HideAll();
        ModelList.Generate(component!.ModelOptions, (index, option, made) =>
        {
            if (made?.Get<UIBodyPartModelOption>() is not { } entry)
                return;
            (entry.HashedSettingId, entry.Index, entry.Data) = (component.GetHashedModelSettingId(), index, option);
            ModelSelectionManager.Add(entry);
        });
        ModelSelectionManager.Select(0);
    }

    /// <summary>Another look keeps the colour, if it has as many.</summary>
    public void SetupColorList()
    {
        // Read before the deselection below, which would lose it. With colour 3 chosen, a look
        // with five colours keeps 3, while one with three colours, 0 to 2, falls back to 0.
        var chosen = ColorSelectionManager.SelectedUI?.Index ?? 0;
        var hasOptions = component is { MaxColorOptions: > 0 };
        uiColorRoot?.SetActive(hasOptions);
        if (!hasOptions)
            return;
        ColorSelectionManager.DeselectSelectedUI();
        ColorSelectionManager.Clear();
        ColorList.HideAll();
        ColorList.Generate(component!.ColorOptions, (index, option, made) =>
        {
            if (made?.Get<UIBodyPartColorOption>() is not { } entry)
                return;
            (entry.HashedSettingId, entry.Index, entry.Data) = (component.GetHashedColorSettingId(), index, option);
            ColorSelectionManager.Add(entry);
        });
        ColorSelectionManager.Select(chosen < component.MaxColorOptions ? chosen : 0);
    }

    protected override void OnEnabled()
    {
        modelUIEventSetupManager.OnEnable(ModelSelectionManager, uiSelectedModel);
        colorUIEventSetupManager.OnEnable(ColorSelectionManager, uiSelectedColor);
        // Marked before Listen: OnDisabled took the handlers off, so selecting here marks the
        // entries again without applying the look anew or rebuilding the colours.
        MarkChosen();
        Listen();
    }

    protected override void OnDisabled()
    {
        modelUIEventSetupManager.OnDisable();
        colorUIEventSetupManager.OnDisable();
        ModelSelectionManager.eventOnSelect.Remove(OnSelectModelUI);
        ColorSelectionManager.eventOnSelect.Remove(OnSelectColorUI);
    }

    // A page that was left has let go of them.
    private void MarkChosen()
    {
        if (component is null || ModelSelectionManager.SelectedUI is not null)
            return;
        ModelSelectionManager.Select(component.GetModel());
        // An index beyond the colours on offer is not selected. With no colours at all, 0 < 0 is
        // false, and nothing is marked.
        if (component.GetColor() < component.MaxColorOptions)
            ColorSelectionManager.Select(component.GetColor());
    }

    private void Listen()
    {
        // Both SetCharacterModel and OnEnabled come here, so a plain add could attach the handlers
        // twice.
        ModelSelectionManager.eventOnSelect.AddOnce(OnSelectModelUI);
        ColorSelectionManager.eventOnSelect.AddOnce(OnSelectColorUI);
    }
}
