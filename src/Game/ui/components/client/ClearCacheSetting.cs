using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>Throws away what was fetched: at the next start, so the program ends.</summary>
public partial class ClearCacheSetting : Component
{
    public static string keyClearCache = "CLEANCACHE";

    public Button? buttonClearCache;

    public void ClearCache() => UISceneGlobal.Singleton?.ShowMessageDialog(
        LocalizeManager.Instance.GetText("TEXT_CLEAN_CACHE"), LocalizeManager.Instance.GetText("TEXT_CLEAN_CACHE_DESCRIPT"), false, true, true,
        onClickYes: () =>
        {
            Preferences.SetInt(keyClearCache, 1);
            Preferences.Save();
            MainLoop.Quit();
        });

    protected override void OnCreated()
    {
        // What wasn't fetched can't be fetched again.
        buttonClearCache?.GameObject.SetActive(Assets.ContentServer.Length > 0);
        buttonClearCache?.onClick.Set(ClearCache);
    }
}
