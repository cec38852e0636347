namespace Torvane;

/// <summary>Models of characters at one place, of which one is seen and moves.</summary>
internal sealed class UICharacterPreviews<TKey> where TKey : notnull
{
    private readonly Dictionary<TKey, BaseCharacterModel> models = [];

    public BaseCharacterModel? Shown { get; private set; }

    public int Count => models.Count;

    public BaseCharacterModel? Add(TKey key, ICharacterData character, Transform? container)
    {
        if (container is null || character.InstantiateModel(container) is not { } model)
            return null;
        models[key] = model;
        RootOf(model).SetActive(false);
        return model;
    }

    /// <summary>With the face that his player chose, and what he wears.</summary>
    public BaseCharacterModel? AddAsHeLooks(TKey key, IPlayerCharacterData character, Transform? container)
    {
        if (Add(key, character, container) is not { } model)
            return null;
        foreach (var part in RootOf(model).GetAllInChildren<PlayerCharacterBodyPartComponent>(includeInactive: true))
        {
            part.SetupCharacterModelEvents(model);
            part.ApplyModelAndColorBySavedData(character.PublicInts);
        }
        model.GetInParent<BaseCharacterEntity>(includeInactive: true)?.CharacterName = character.CharacterName;
        model.SetEquipItems(character.EquipItems, character.SelectableWeaponSets, character.EquipWeaponSet, false);
        return model;
    }

    public BaseCharacterModel? Show(TKey? key)
    {
        foreach (var model in models.Values)
            RootOf(model).SetActive(false);
        Shown = key is not null ? models.GetValueOrDefault(key) : null;
        if (Shown is not null)
            RootOf(Shown).SetActive(true);
        return Shown;
    }

    /// <summary>Some of what he wears has the colour of his name.</summary>
    public void Name(string name)
    {
        if (Shown?.GetInParent<BaseCharacterEntity>(includeInactive: true) is { } wearer && wearer.CharacterName != name)
            wearer.CharacterName = name;
    }

    public void Clear()
    {
        foreach (var model in models.Values)
        {
            if (model.Exists())
                RootOf(model).Destroy();
        }
        models.Clear();
        Shown = null;
    }

    // The model is a part of the copy that was made for it.
    public static GameObject RootOf(BaseCharacterModel model) =>
        model.GetInParent<BaseCharacterEntity>(includeInactive: true)?.GameObject ?? model.GameObject;
}
