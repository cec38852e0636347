/*
 * Takes the program from loading its database to the home screen. StartResourceLoading fetches the
 * database and lets it load its data into this instance. LoadedGameData belongs after that, when
 * Items is filled: it groups ammo, adds the default items and effects, and ends in
 * OnGameDataLoaded, which tells listeners and may open the home scene. Quests and VIP data are
 * loaded separately, by methods that do nothing once their data is there.
 */
namespace Torvane;

public partial class GameInstance
{
    /// <summary>Everything is registered.</summary>
    [RunTime] public Action? onGameDataLoaded;

    /// <summary>Each entry that is true keeps the program from going to the home screen by itself.</summary>
    public Dictionary<string, bool> LoadHomeScenePreventions { get; } = [];

    /// <summary>
    /// An entry set to false holds nothing back. Clearing the last true one opens no scene by
    /// itself; OnGameDataLoaded or LoadHomeScene must still be called.
    /// </summary>
    public bool DoNotLoadHomeScene => LoadHomeScenePreventions.ContainsValue(true);

    public virtual async Task InitVipData()
    {
        // A failed load leaves this null, so the next call tries again.
        if (VipDatas is not null)
            return;
        VipDatas = (await ResourceController.GetBinaryDataAddressable<VipData>("Data/VipData.txt"))?.ToArray();
        if (VipDatas is null)
            Log.Error("vip data is null.");
    }

    public async Task LoadGameDatabaseFromAddressables()
    {
        gameDatabase = await ResourceController.GetAssetAddressable<BaseGameDatabase>("GameDatabase", true);
        if (!gameDatabase.Exists())
            Log.Error("LoadGameDatabaseFromAddressables failed.");
    }

    /// <summary>Without data the program stays where it is: there would be nothing to play with.</summary>
    public async Task StartResourceLoading()
    {
        await LoadGameDatabaseFromAddressables();
        if (gameDatabase.Exists())
            await gameDatabase.LoadData(this);
    }

    /// <summary>Once; a map can be played without quests, too.</summary>
    public async Task InitQuest()
    {
        if (Quests.Count > 0)
            return;
        questDataBase = await ResourceController.GetAssetAddressable<QuestDataBase>("QuestDatabase", true);
        if (!questDataBase.Exists())
            return;
        AddQuests(questDataBase.GetMainQuestsList());
        AddQuests(questDataBase.GetSideQuestList());
        AddQuests(questDataBase.OtherQuest);
        AddQuests(questDataBase.DailyQuests);
        // Comes after all four lists, so that quests from each of them are covered.
        PrepareRelatedData();
    }

    /// <summary>What every map needs.</summary>
    public async Task AddCommonObjects()
    {
        // Not waited for: when this method's task ends, the gachas may still be on their way.
        AddGameDataFromAddressables("Gacha", Gachas).Forget();
        AddPoolingObjects([respawnEffect]);
        await AddPoolingObjectFromAddressable("AreaDivineShieldBuffEntity");
    }

    public void LoadedGameData()
    {
        this.InvokeInstanceDevExtMethods("LoadedGameData");
        foreach (var item in Items.Values)
        {
            if (!item.IsAmmo() || item is not IAmmoItem { AmmoType: { } ammoType })
                continue;
            if (!ItemsByAmmoType.TryGetValue(ammoType.DataId, out var ofType))
                ItemsByAmmoType.Add(ammoType.DataId, ofType = []);
            // Set by key, so a repeated run doesn't double an item. Items 11 and 12 with ammo type
            // 5 end up as keys 11 and 12 under 5.
            ofType[item.DataId] = item;
        }
        AddItems([defaultWeaponItem, MonsterWeaponItem as BaseItem]);
        AddPoolingObjects([levelUpEffect]);
        AddPoolingObjects(stunEffects);
        AddPoolingObjects(muteEffects);
        AddPoolingObjects(freezeEffects);
        AddPoolingObjects(defaultDamageHitEffects);
        InitializePurchasing();
        OnGameDataLoaded();
        Garbage.Collect(waits: true);
    }

    public void OnGameDataLoaded()
    {
        // Listeners run before the test below, so one of them can still add a prevention.
        onGameDataLoaded?.Invoke();
        if (!DoNotLoadHomeScene)
            LoadHomeScene();
    }

    public void LoadHomeScene()
    {
        CurrentState = AppState.Home;
        // With no scene name the state is already Home, but the current scene and IsOnline stay as
        // they are.
        if (HomeSceneName.Length > 0)
            (CurrentSceneName, IsOnline) = (HomeSceneName, false);
    }
}
