/*
 * Turns equipped items into visible objects at the character's sockets. SetEquipItems stores the
 * state, and UpdateEquipmentModels then collects offers from armour and weapons, lets
 * SetupEquippingModels settle who wins each socket, and finally restores defaults and shows the
 * winners. A container under the socket's key holds the default model, ready-made objects and the
 * transform on which prefabs are hung. The records, objects and containers are those of Main, so
 * models with the same Main work on one set.
 */
using System.Globalization;
using Engine.Space;

namespace Torvane;

/// <summary>
/// Shows what the character wears and wields. Of several pieces for one place the most important is shown; whatever
/// hasn't changed keeps its object.
/// </summary>
public abstract partial class BaseCharacterModel
{
    /// <summary>
    /// By socket, or by sheath key for a weapon that isn't in the hands.
    /// </summary>
    private Dictionary<string, EquipmentModel> equippedModels = [];
    /// <summary>
    /// Holds just the copies made from prefabs, which have to be destroyed; a container's
    /// ready-made objects are switched on and off instead.
    /// </summary>
    private readonly Dictionary<string, GameObject> equippedModelObjects = [];
    private Dictionary<string, EquipmentContainer> cacheEquipmentModelContainers = [];

    public IList<CharacterItem>? EquipItems { get; protected set; }

    public IList<EquipWeapons>? SelectableWeaponSets { get; protected set; }

    public byte EquipWeaponSet { get; protected set; }

    public bool IsWeaponsSheathed { get; protected set; }

    public Dictionary<string, EquipmentModel> EquippedModels { get => Main.equippedModels; set => Main.equippedModels = value; }

    public Dictionary<string, GameObject> EquippedModelObjects => Main.equippedModelObjects;

    public Dictionary<string, EquipmentContainer> CacheEquipmentModelContainers => Main.cacheEquipmentModelContainers;

    public virtual void SetEquipItems(
        IList<CharacterItem>? equipItems,
        IList<EquipWeapons>? selectableWeaponSets,
        byte equipWeaponSet,
        bool isWeaponsSheathed
    )
    {
        (EquipItems, SelectableWeaponSets, EquipWeaponSet, IsWeaponsSheathed) = (equipItems, selectableWeaponSets, equipWeaponSet, isWeaponsSheathed);
        UpdateEquipmentModels();
    }

    public void UpdateEquipmentModels()
    {
        // What must be built anew goes into showingModels, all that will be worn into
        // storingModels. The sockets begin as those in use, and whatever is claimed gets struck
        // off, so the rest falls back to its default.
        var showingModels = new Dictionary<string, EquipmentModel>();
        var storingModels = new Dictionary<string, EquipmentModel>();
        var unequippingSockets = new HashSet<string>(EquippedModels.Keys);
        // Runs before any item is offered, so a model that a listener stores here competes by
        // priority with those of the items.
        onBeforeUpdateEquipmentModels?.Invoke(this, showingModels, storingModels, unequippingSockets);
        foreach (var entry in EquipItems ?? [])
        {
            if (entry.GetArmorItem() is { } armor)
                Offer(armor.EquipmentModels, entry, armor.ArmorType?.EquipPosition ?? "", null);
        }
        OfferWeapons();

        // Defaults come first. A sheath key and its plain socket share one container, so a default
        // restored later would cover what was just shown. Clearing a hand's old socket also resets
        // its cached entity, which would then wipe the new one.
        foreach (var key in unequippingSockets)
            ShowDefault(key);
        foreach (var (key, model) in showingModels)
            Show(key, model);
        // Replaced last, because ClearEquippedModel reads from the old records which hand a socket
        // belonged to.
        EquippedModels = storingModels;

        // No sheath set means that the item is worn or in the hands.
        void Offer(EquipmentModel[] models, CharacterItem item, string equipPosition, byte? sheathSet) =>
            SetupEquippingModels(
                showingModels,
                storingModels,
                unequippingSockets,
                models,
                item.dataId,
                item.level,
                equipPosition,
                sheathSet is not null,
                sheathSet ?? 0
            );

        void OfferWeapons()
        {
            var sets = SelectableWeaponSets;
            for (var i = 0; i < (sets?.Count ?? 0); i++)
            {
                var weapons = sets![i];
                // Swimming puts weapons away just as sheathing does. With set 0 in the hands, the
                // right weapon of set 1 gets the right hand's position plus "_1", so Show doesn't
                // take its entity for the one in the hand.
                var isInHands = !IsWeaponsSheathed && !IsSwimming && i == EquipWeaponSet;
                byte? sheathSet = isInHands ? null : (byte)i;
                var suffix = isInHands ? "" : "_" + i.ToString(CultureInfo.InvariantCulture);
                if (weapons.rightHand.GetWeaponItem() is { } right)
                    Offer(isInHands ? right.EquipmentModels : right.SheathModels, weapons.rightHand,
                        GameDataConst.EQUIP_POSITION_RIGHT_HAND + suffix, sheathSet);
                if (weapons.leftHand.GetWeaponItem() is { } left)
                    Offer(isInHands ? left.OffHandEquipmentModels : left.OffHandSheathModels,
                        weapons.leftHand, GameDataConst.EQUIP_POSITION_LEFT_HAND + suffix, sheathSet);
                else if (weapons.leftHand.GetShieldItem() is { } shield)
                    Offer(isInHands ? shield.EquipmentModels : shield.SheathModels, weapons.leftHand,
                        GameDataConst.EQUIP_POSITION_LEFT_HAND + suffix, sheathSet);
            }
        }
    }

    /// <summary>Offers an item's models for their places.</summary>
    public void SetupEquippingModels(
        Dictionary<string, EquipmentModel> showingModels,
        Dictionary<string, EquipmentModel> storingModels,
        HashSet<string> unequippingSockets,
        EquipmentModel[]? equipmentModels,
        int itemDataId,
        int itemLevel,
        string equipPosition,
        bool isSheathModels = false,
        byte equipWeaponSet = 0,
        EquipmentModelDelegate? onInstantiated = null
    )
    {
        if (equipmentModels is null || string.IsNullOrWhiteSpace(equipPosition))
            return;
        for (var i = 0; i < equipmentModels.Length; i++)
        {
            var model = equipmentModels[i];
            if (string.IsNullOrEmpty(model.equipSocket) || !model.useInstantiatedObject && !model.meshPrefab.Exists())
                continue;
            // Some sheath models are meant for one weapon set and are passed over for the others.
            if (isSheathModels && model.useSpecificSheathEquipWeaponSet && model.specificSheathEquipWeaponSet != equipWeaponSet)
                continue;
            var key = isSheathModels ? GetSheathKey(model.equipSocket, equipWeaponSet, equipPosition) : model.equipSocket;
            // An earlier offer stays on equal or higher priority, unless the same position now
            // brings a higher level. With priority 2 at level 3 stored, an offer of priority 1 at
            // level 5 wins in the same position but loses from another.
            if (storingModels.TryGetValue(key, out var stored)
                && stored.priority >= model.priority
                && !(stored.equipPosition == equipPosition && stored.itemLevel < itemLevel))
                continue;
            unequippingSockets.Remove(key);
            // The same piece is visible already, so its object is kept. An earlier offer for this
            // key must leave showingModels, or it would be built over the piece that won.
            if (EquippedModels.TryGetValue(key, out var shown)
                && shown.itemDataId == itemDataId
                && shown.itemLevel == itemLevel
                && shown.priority == model.priority)
            {
                showingModels.Remove(key);
                storingModels[key] = shown;
                continue;
            }
            // Cloned so that this character's level and position aren't written into the model
            // that the item hands out.
            var copy = model.Clone();
            (copy.indexOfModel, copy.itemDataId, copy.itemLevel) = (i, itemDataId, itemLevel);
            (copy.equipPosition, copy.onInstantiated) = (equipPosition, onInstantiated);
            showingModels[key] = storingModels[key] = copy;
        }
    }

    /// <summary>
    /// Leaves the record in EquippedModels; UpdateEquipmentModels replaces the whole dictionary
    /// afterwards.
    /// </summary>
    public void ClearEquippedModel(string equipSocket)
    {
        if (EquippedModels.TryGetValue(equipSocket, out var model))
        {
            if (model.equipPosition == GameDataConst.EQUIP_POSITION_RIGHT_HAND)
                CacheRightHandEquipmentEntity = null;
            else if (model.equipPosition == GameDataConst.EQUIP_POSITION_LEFT_HAND)
                CacheLeftHandEquipmentEntity = null;
        }
        if (EquippedModelObjects.Remove(equipSocket, out var made) && made.Exists())
            made.Destroy();
    }

    // Each sheathed weapon has a place of its own, where the plain one is.
    private string GetSheathKey(string equipSocket, byte equipWeaponSet, string equipPosition)
    {
        // Socket "Back", set 1 and position "P_1" give "Back_SHEATH_1_P_1", so weapons of
        // different sets don't compete for one key.
        var key = string.Create(CultureInfo.InvariantCulture, $"{equipSocket}_SHEATH_{equipWeaponSet}_{equipPosition}");
        // Show and ShowDefault look containers up by key, so the new key must lead to the socket's
        // container.
        if (CacheEquipmentModelContainers.TryGetValue(equipSocket, out var container))
            CacheEquipmentModelContainers.TryAdd(key, container);
        return key;
    }

    private void ShowDefault(string key)
    {
        ClearEquippedModel(key);
        if (!CacheEquipmentModelContainers.TryGetValue(key, out var container))
            return;
        container.DeactivateInstantiatedObjects();
        container.DeactivateInstantiatedObjectGroups();
        container.SetActiveDefaultModel(true);
        container.SetActiveDefaultModelGroup(true);
    }

    private void Show(string key, EquipmentModel model)
    {
        ClearEquippedModel(key);
        if (!CacheEquipmentModelContainers.TryGetValue(key, out var container))
            return;
        GameObject? shown;
        EquipmentInstantiatedObjectGroup? group = null;
        // Object and group are tried separately with the same index; where one can't be activated,
        // its default comes back.
        if (model.useInstantiatedObject)
        {
            container.SetActiveDefaultModel(false);
            var isShown = container.ActivateInstantiatedObject(model.instantiatedObjectIndex);
            shown = isShown ? container.instantiatedObjects![model.instantiatedObjectIndex] : null;
            if (!isShown)
                container.SetActiveDefaultModel(true);
            container.SetActiveDefaultModelGroup(false);
            if (!container.ActivateInstantiatedObjectGroup(model.instantiatedObjectIndex))
                container.SetActiveDefaultModelGroup(true);
            else if (isShown)
                return;
            else
                group = container.instantiatedObjectGroups![model.instantiatedObjectIndex];
        }
        else
        {
            container.DeactivateInstantiatedObjects();
            container.DeactivateInstantiatedObjectGroups();
            container.SetActiveDefaultModel(false);
            container.SetActiveDefaultModelGroup(false);
            // Without a transform nothing is made, and the callbacks below get null for the object
            // and the entity.
            shown = container.transform is null ? null : Make(model, container.transform);
            if (shown is not null)
                EquippedModelObjects[key] = shown;
        }
        var entity = shown?.Get<BaseEquipmentEntity>();
        if (entity is not null)
        {
            entity.Setup(this, model.equipPosition ?? "", model.itemLevel);
            // If a weapon has several models for one hand, the first entity stays.
            // ClearEquippedModel has to empty the field before another can take it.
            if (model.equipPosition == GameDataConst.EQUIP_POSITION_RIGHT_HAND)
                CacheRightHandEquipmentEntity ??= entity;
            else if (model.equipPosition == GameDataConst.EQUIP_POSITION_LEFT_HAND)
                CacheLeftHandEquipmentEntity ??= entity;
        }
        model.InvokeOnInstantiated(shown, entity, group, container);
        OnInstantiatedEquipment(model, shown, entity, group, container);
    }

    private GameObject Make(EquipmentModel model, Transform parent)
    {
        var made = model.meshPrefab!.Copy(parent.GameObject, active: true);
        made.Transform.LocalPosition = model.localPosition;
        made.Transform.LocalEuler = model.localEulerAngles;
        // A scale of zero counts as not set and becomes one, since the piece would otherwise be
        // invisible.
        if (!model.doNotChangeScale)
            made.Transform.LocalScale = model.localScale == default ? Vector3.One : model.localScale;
        FollowLayer(made, setEquipmentLayerFollowEntity, equipmentLayer);
        // Without colliders the piece can't push or block anything while it moves with the body.
        foreach (var collider in made.GetAllInChildren<Collider>())
            collider.Remove();
        return made;
    }

    protected virtual void OnInstantiatedEquipment(
        EquipmentModel model,
        GameObject? instantiatedObject,
        BaseEquipmentEntity? instantiatedEntity,
        EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
        EquipmentContainer equipmentContainer
    )
    {
        // Ready-made objects are left as they are; just copied prefabs get their bones set up. The
        // model's own manager goes before that of the game instance, and without either nothing
        // happens.
        if (model.useInstantiatedObject || model.doNotSetupBones)
            return;
        var manager = model.equipmentModelBonesSetupManager ?? CurrentGameInstance.EquipmentModelBonesSetupManager;
        manager?.Setup(this, model, instantiatedObject, instantiatedEntity, instantiatedObjectGroup, equipmentContainer);
    }
}
