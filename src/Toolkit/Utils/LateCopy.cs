using Torvane;

namespace Toolkit;

/// <summary>A copy of an asset below some parent. It takes a while to come; what is no longer wanted by then is left out.</summary>
public sealed class LateCopy
{
    private int wish;

    public GameObject? Shown { get; private set; }

    /// <summary>In place of what was there. None if there is no such asset or another was wanted meanwhile.</summary>
    public async Task<GameObject?> Show(string key, Transform parent)
    {
        Clear();
        var mine = wish;
        var asset = await ResourceController.GetAssetAddressable<GameObject>(key, permanent: true);
        if (asset is null || mine != wish || parent.GameObject.IsDestroyed)
            return null;
        return Shown = asset.Copy(parent.GameObject);
    }

    public void Clear()
    {
        wish++;
        if (Shown.Exists())
            Shown.Destroy();
        Shown = null;
    }
}
