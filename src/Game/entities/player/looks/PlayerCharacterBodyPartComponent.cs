/*
 * Turns a chosen model and colour into something the character's models wear. SetModel and
 * SetColor change the two indexes, and Save writes them to the entity's public ints under hashed
 * ids. Any operation on those ints reads both back and marks the appearance for an update. Before
 * a model updates its equipment it calls Offer, which hands in the chosen option's models under a
 * made-up item id and position; Paint then colours what was instantiated. EntityStart attaches the
 * handlers and EntityOnDestroy takes them off.
 */
using Engine.Net;
using Engine.Pictures;

namespace Torvane;

/// <summary>
/// A part of the body that a player chooses: hair, a beard. It is worn like a piece of equipment; everybody learns the choice
/// from the character's public values.
/// </summary>
public partial class PlayerCharacterBodyPartComponent : BaseGameEntityComponent<BasePlayerCharacterEntity>
{
    public string modelSettingId = "";
    public string colorSettingId = "";
    public ModelOption[] options = [];

    private int _currentModelIndex;
    private int _currentColorIndex;
    private BaseCharacterModel[] _models = [];

    public ModelOption[] ModelOptions => options;

    public int MaxModelOptions => options.Length;

    /// <summary>
    /// The colours depend on the current model, so its index must be set before a colour is
    /// checked. Without options the index is 0 and the list is empty.
    /// </summary>
    public ColorOption[] ColorOptions => _currentModelIndex < options.Length ? options[_currentModelIndex].colors : [];

    public int MaxColorOptions => ColorOptions.Length;

    public int GetModel() => _currentModelIndex;

    public int GetColor() => _currentColorIndex;

    public int GetHashedModelSettingId() => GenericUtils.GenerateHashId(modelSettingId);

    public int GetHashedColorSettingId() => GenericUtils.GenerateHashId(colorSettingId);

    /// <summary>Another for each choice, so that the model notices a change.</summary>
    public int CreateFakeItemDataId() => GenericUtils.GenerateHashId($"_BODY_PART_{modelSettingId}_{_currentModelIndex}_{_currentColorIndex}");

    public string CreateFakeEquipPosition() => $"_BODY_PART_{modelSettingId}";

    /// <summary>
    /// A new model starts with colour 0, because the old colour's index may not exist there. An
    /// index out of range changes nothing.
    /// </summary>
    public void SetModel(int index)
    {
        if (index < 0 || index >= MaxModelOptions)
            return;
        (_currentModelIndex, _currentColorIndex) = (index, 0);
        Save();
    }

    public void SetColor(int index)
    {
        if (index < 0 || index >= MaxColorOptions)
            return;
        _currentColorIndex = index;
        Save();
    }

    public void ApplyModelAndColorBySavedData() => ApplyModelAndColorBySavedData(Entity.PublicInts);

    public void ApplyModelAndColorBySavedData(IList<CharacterDataInt32> publicInts)
    {
        var model = publicInts.GetValue(GetHashedModelSettingId(), 0);
        // A saved choice that no longer fits falls back to the first: with 3 options, 3 becomes 0.
        _currentModelIndex = model >= 0 && model < MaxModelOptions ? model : 0;
        var color = publicInts.GetValue(GetHashedColorSettingId(), 0);
        // MaxColorOptions now counts the colours of the model set just above, so these two steps
        // can't be swapped.
        _currentColorIndex = color >= 0 && color < MaxColorOptions ? color : 0;
        Entity.MarkToUpdateAppearances();
    }

    public override void EntityStart()
    {
        _models = Entity.GameObject.GetAllInChildren<BaseCharacterModel>(includeInactive: true);
        // Takes the handlers off first, so that a second start doesn't attach them twice.
        Unfollow();
        Array.ForEach(_models, SetupCharacterModelEvents);
        Entity.onPublicIntsOperation += OnPublicIntsOperation;
        ApplyModelAndColorBySavedData();
    }

    public override void EntityOnDestroy() => Unfollow();

    /// <summary>For a model that only shows the character.</summary>
    public void SetupCharacterModelEvents(BaseCharacterModel model)
    {
        // Removing a handler that isn't there does nothing, so this can be called again for the
        // same model and Offer still runs once.
        model.onBeforeUpdateEquipmentModels -= Offer;
        model.onBeforeUpdateEquipmentModels += Offer;
    }

    private void Unfollow()
    {
        foreach (var model in _models)
            model.onBeforeUpdateEquipmentModels -= Offer;
        Entity.onPublicIntsOperation -= OnPublicIntsOperation;
    }

    private void OnPublicIntsOperation(SyncListOperation operation, int index) => ApplyModelAndColorBySavedData();

    private void Save()
    {
        // Writing applies what is there, so the colour is remembered.
        var (model, color) = (_currentModelIndex, _currentColorIndex);
        // If colour 2 was saved and a model is chosen, this write alone would bring colour 2 back.
        // The copies make sure that 0 is written next.
        Entity.SetPublicInt32(GetHashedModelSettingId(), model);
        Entity.SetPublicInt32(GetHashedColorSettingId(), color);
        (_currentModelIndex, _currentColorIndex) = (model, color);
        Entity.MarkToUpdateAppearances();
    }

    private void Offer(
        BaseCharacterModel characterModel,
        Dictionary<string, EquipmentModel> showingModels,
        Dictionary<string, EquipmentModel> storingModels,
        HashSet<string> unequippingSockets
    )
    {
        if (_currentModelIndex < options.Length)
            characterModel.SetupEquippingModels(
                showingModels, storingModels, unequippingSockets, options[_currentModelIndex].models, CreateFakeItemDataId(), 1,
                CreateFakeEquipPosition(), onInstantiated: Paint);
    }

    private void Paint(
        EquipmentModel model,
        GameObject? modelObject,
        BaseEquipmentEntity? equipmentEntity,
        EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
        EquipmentContainer equipmentContainer
    )
    {
        // A negative index or a model without colours leaves the object with the material it came
        // with.
        if (model.indexOfModel < 0 || _currentColorIndex >= MaxColorOptions)
            return;
        var settings = ColorOptions[_currentColorIndex].ModelColorSettings;
        // A colour may have fewer settings than the option has models; with 2 settings, the model
        // at index 2 stays as it is.
        if (model.indexOfModel >= settings.Length)
            return;
        var setting = settings[model.indexOfModel];
        Paint(modelObject, setting.materials);
        var further = instantiatedObjectGroup?.instantiatedObjects ?? [];
        // Objects and groups are paired by position up to the shorter list: of 3 objects and 2
        // groups, the third object isn't painted.
        for (var i = 0; i < Math.Min(further.Length, setting.materialGroups.Length); i++)
            Paint(further[i], setting.materialGroups[i].materials);
    }

    // A thing has one surface here.
    private static void Paint(GameObject? painted, Material[] materials)
    {
        if (materials.Length > 0 && painted?.GetInChildren<View>(includeInactive: true) is { } view)
            view.Material = materials[0];
    }
}
