/*
 * Creates a dialog from a prefab named after its type, either awaited through the addressables or
 * at once from the program's assets; both log a missing prefab and return null, which callers have
 * to expect.
 */
using Torvane;

namespace Brevant;

public abstract partial class BaseDialog
{
    public static async Task<T?> CreateFromAddressable<T>(Transform parent, string? path) where T : BaseDialog
    {
        // For a dialog type ShopDialog, the path "UI/Shop" gives "UI/Shop/ShopDialog.prefab", and
        // no path gives just "ShopDialog".
        var key = string.IsNullOrEmpty(path) ? typeof(T).Name : $"{path}/{typeof(T).Name}.prefab";
        var made = await AddressableHelper.InstantiateAsync<T>(key, parent.GameObject);
        if (made is null)
            Log.Error($"prefab: {key} not found.");
        return made;
    }

    /// <summary>The same of what belongs to the program itself, at once.</summary>
    public static T? Create<T>(Transform parent, string? path) where T : BaseDialog
    {
        // Here the path goes in front of the fixed folder: "Extra" gives
        // "Extra/UI/Dialogs/ShopDialog".
        var key = $"UI/Dialogs/{typeof(T).Name}";
        if (!string.IsNullOrEmpty(path))
            key = $"{path}/{key}";
        if (Assets.Has(key) && Assets.Load<GameObject>(key) is { } template)
            return template.Copy(parent.GameObject).Get<T>();
        Log.Error($"prefab: {key} not found.");
        return null;
    }
}
