using Engine.Space;

namespace Torvane;

/// <summary>The one object that the rest of the game reaches for: its settings, its data, and the state of the running client.</summary>
public partial class GameInstance : Component
{
    public const string LogTag = "GameInstance";

    public HashSet<int> IgnoreRaycastLayersValues { get; set; } = [];

    protected override void OnCreated()
    {
        // The first one stays, whatever scene is opened again.
        if (Singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        // The program's first scene has done it already.
        if (Scenes.FindFirst<MainController>() is null)
            GraphicSettings.GraphicSettingInitializer.Initialize();
        // A server needn't draw, so it may rest between its ticks.
        if (!MainLoop.HasWindow)
            MainLoop.TargetFrameRate = serverTargetFrameRate;
        GameObject.KeepAcrossScenes();
        Singleton = this;
        LoadHomeScenePreventions.Clear();
        VipDatas = null;
        InputManager.useMobileInputOnNonMobile = IsMobileTestInEditor;
        InputManager.useNonMobileInput = testInEditorMode == TestInEditorMode.MobileWithKeyInputs;
        DefaultArmorType = new ArmorType().GenerateDefaultArmorType();
        DefaultWeaponType = new WeaponType().GenerateDefaultWeaponType();
        MonsterWeaponItem = DefaultWeaponItem;
        defaultDamageElement ??= new DamageElement().GenerateDefaultDamageElement(defaultDamageHitEffects);
        MakeManagers();
        GetOrAdd<Brevant.IAPManager>();
        IgnoreRaycastLayersValues = [.. ignoreRaycastLayers];
        // Players don't stand in each other's way, nor on each other's heads.
        Physics.IgnoreLayers(playerLayer, playerLayer);
        Physics.IgnoreLayers(playerLayer, playingLayer);
        Physics.IgnoreLayers(playingLayer, playingLayer);
        ClearData();
        this.InvokeInstanceDevExtMethods("Awake");
    }

    protected override void OnStarted()
    {
        InitVipData().Forget();
        DownloadRetry.Until(StartResourceLoading).Forget();
    }

    protected override void OnDestroyed() => this.InvokeInstanceDevExtMethods("OnDestroy");

    private void MakeManagers()
    {
        messageManager ??= new DefaultMessageManager();
        saveSystem ??= new DefaultGameSaveSystem();
        gameplayRule ??= new BrevantGameplayRule();
        gameplayRule.GoldRate = 1;
        gameplayRule.ExpRate = 1;
        dayNightTimeUpdater ??= new DefaultDayNightTimeUpdater();
        gmCommands ??= new DefaultGMCommands();
        equipmentModelBonesSetupManager ??= new EquipmentModelBonesSetupByHumanBodyBonesManager();
        networkSetting ??= new NetworkSetting();
        socialSystemSetting ??= new SocialSystemSetting();
    }
}
