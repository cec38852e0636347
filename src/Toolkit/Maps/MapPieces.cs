using Torvane;

namespace Toolkit;

/// <summary>Makes maps of assets.</summary>
internal static class MapPieces
{
    /// <summary>One after the other. An asset that is missing leaves its place empty.</summary>
    public static async Task Make(string[] keys, Vector3Cm[]? positions, Transform container, Action<int, GameObject>? onMade = null)
    {
        for (var i = 0; i < keys.Length; i++)
        {
            var asset = await ResourceController.GetAssetAddressable<GameObject>(keys[i], permanent: true);
            if (container.GameObject.IsDestroyed)
                return;
            if (asset is null)
                continue;
            var piece = asset.Copy(container.GameObject, position: positions?.ElementAtOrDefault(i)?.vector3 ?? Vector3.Zero);
            onMade?.Invoke(i, piece);
        }
    }
}
