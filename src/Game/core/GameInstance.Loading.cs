namespace Torvane;

public partial class GameInstance
{
    /// <summary>Everything is registered.</summary>
    [RunTime] public Action? onGameDataLoaded;

    /// <summary>Each entry that is true keeps the program from going to the home screen by itself.</summary>
    public Dictionary<string, bool> LoadHomeScenePreventions { get; } = [];

    public bool DoNotLoadHomeScene => LoadHomeScenePreventions.ContainsValue(true);

    public virtual async Task InitVipData()
    {
        VipDatas ??= await ResourceController.GetDataAddressable<VipData[]>("Data/VipData.json");
        if (VipDatas is null)
            Log.Error("vip data is null.");
    }

    public async Task StartResourceLoading()
    {
        gameDatabase = await ResourceController.GetAssetAddressable<BaseGameDatabase>("GameDatabase", true);
        if (gameDatabase.Exists())
            await gameDatabase.LoadData(this);
        else
            Log.Error("LoadGameDatabaseFromAddressables failed.");
    }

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
        PrepareRelatedData();
    }

    /// <summary>What every map needs.</summary>
    public async Task AddCommonObjects()
    {
        AddGachas(await ResourceController.GetAssetsAddressable<Gacha>("Gacha"));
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
        GC.Collect();
    }

    public void OnGameDataLoaded()
    {
        onGameDataLoaded?.Invoke();
        if (!DoNotLoadHomeScene)
            LoadHomeScene();
    }

    public void LoadHomeScene()
    {
        CurrentState = AppState.Home;
        if (homeScene.Length > 0)
            (CurrentSceneName, IsOnline) = (homeScene, false);
    }
}
