using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Marks on the map who buys, who forges, who keeps chests, and where portals stand.</summary>
public sealed class MapSigns : Component
{
    [Authored] private GameObject template = null!;
    [Authored] private Sprite smith = null!;
    [Authored] private Sprite shop = null!;
    [Authored] private Sprite chest = null!;
    [Authored] private Sprite portal = null!;

    private readonly List<GameObject> signs = [];
    private BaseMapInfo? marked;

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || map == marked)
            return;
        marked = map;
        foreach (var sign in signs)
            sign.Destroy();
        signs.Clear();
        foreach (var npc in GameInstance.MapNpcs.GetValueOrDefault(map.Id) ?? [])
        {
            if (FindWork(npc) is { } work)
                Add(map, npc.position, work);
        }
        foreach (var way in Scenes.FindAll<WarpPortalEntity>())
            Add(map, way.Transform.Position, portal);
    }

    // Smiths sell, too.
    private Sprite? FindWork(Npc npc) =>
        Offers(npc, NpcDialogType.RefineItem) ? smith
        : Offers(npc, NpcDialogType.GuildStorage) || Offers(npc, NpcDialogType.PlayerStorage) ? chest
        : Offers(npc, NpcDialogType.Shop) ? shop
        : null;

    private static bool Offers(Npc npc, NpcDialogType work) => npc.graph?.nodes.Exists(node => node is NpcDialog dialog && dialog.type == work) == true;

    private void Add(BaseMapInfo map, Vector3 place, Sprite picture)
    {
        var sign = template.Copy(GameObject, active: true);
        sign.Transform.LocalPosition = UIMinimapRenderer.Locate(map, place, ((RectTransform)Transform).Rect.Size);
        sign.Transform.Children[0].GameObject.Get<Image>()!.Sprite = picture;
        signs.Add(sign);
    }
}
