namespace Torvane;

// The screens that the authored game instance names.
public partial class GameInstance
{
    public BaseUISceneGameplay? uiSceneGameplayPrefab;
    public BaseUISceneGameplay? uiSceneGameplayMobilePrefab;
    public BaseUISceneGameplay? uiSceneGameplayConsolePrefab;
    public UICharacterEntity? owningCharacterUI;
    public UICharacterEntity? nonOwningCharacterUI;
    public UICharacterEntity? monsterCharacterUI;
    public UINpcEntity? npcUI;

    public EventSystemManager? EventSystemManager { get; set; }

    public BaseUISceneGameplay? UISceneGameplayPrefab =>
        ForDevice(uiSceneGameplayPrefab, uiSceneGameplayMobilePrefab, uiSceneGameplayConsolePrefab, prefab => prefab.Exists());

    /// <summary>Opens the home scene in the place of all others; for whoever runs without the program's states.</summary>
    public IEnumerator<Wait> LoadHomeSceneRoutine()
    {
        if (UISceneLoading.Singleton is { } screen)
        {
            var shown = screen.LoadScene(HomeSceneName);
            yield return Wait.Until(() => shown.IsOver);
            yield break;
        }
        var loading = Scenes.OpenAsync(HomeSceneName, SceneMode.Single);
        yield return Wait.Until(() => loading.IsDone);
    }

    [DevExtMethods("Awake")]
    protected void AwakeExt() => EventSystemManager ??= GetOrAdd<EventSystemManager>();
}
