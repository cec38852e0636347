/*
 * Loads the line prefab at the first request and keeps it, loading again once the kept one no
 * longer exists.
 */
using Torvane;

namespace Toolkit;

public static class GlobalResources
{
    private static LineRenderer2D? lineRenderer2DPrefab;

    public static LineRenderer2D? GetLineRenderer2DPrefab() =>
        lineRenderer2DPrefab.Exists()
            ? lineRenderer2DPrefab
            : lineRenderer2DPrefab = ResourceController.GetAssetFromResources<GameObject>("Objects/LineRenderer2D")?.GetOrAdd<LineRenderer2D>();
}
