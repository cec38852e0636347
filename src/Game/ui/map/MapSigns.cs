using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Marks on the map who buys, who forges, who keeps chests, where portals stand, and where there is work for axe and pickaxe. In a village they stand closer than there is room
/// for, so they step aside from each other, once: one finds them again where they were. Whatever moves over the map covers them.
/// </summary>
public sealed class MapSigns : Component
{
    [Authored] private GameObject template = null!;
    [Authored] private Sprite smith = null!;
    [Authored] private Sprite shop = null!;
    [Authored] private Sprite chest = null!;
    [Authored] private Sprite portal = null!;
    [Authored] private Sprite axe = null!;
    [Authored] private Sprite pickaxe = null!;
    [Authored] private WeaponType pickaxeType = null!;

    private const float Radius = 9;
    private const float Gap = 2;
    private const float MostAside = 14;
    private const float OneVillage = 60;
    private const float OneWood = 30;
    private const int MostSteps = 4; // between two signs it goes to and fro
    private const float Covered = 15; // half of it is still seen further away

    /// <summary>What moves. A sign below it couldn't be read, and is gone meanwhile.</summary>
    [Authored] private RectTransform[] others = [];

    private readonly List<(Transform Sign, Sprite Work, Vector2 Home)> signs = [];
    private readonly List<Rectangle> taken = [];
    private BaseMapInfo? marked;

    /// <summary>Where a mark stands beside the signs that it would hide.</summary>
    public Vector3 KeepOff(Vector3 mark)
    {
        var at = new Vector2(mark.X, mark.Y);
        for (var i = 0; i < MostSteps; i++)
        {
            var before = at;
            foreach (var (sign, _, _) in signs)
                at += StepAside(at, new(sign.LocalPosition.X - Radius, sign.LocalPosition.Y - Radius, 2 * Radius, 2 * Radius));
            if (at == before)
                break;
        }
        return new(at, mark.Z);
    }

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        if (map != marked)
            Write(map);
        taken.Clear();
        MapMarks.AddPlaces(others, taken);
        foreach (var (sign, _, _) in signs)
            sign.GameObject.SetActive(!IsCovered(new(sign.LocalPosition.X, sign.LocalPosition.Y)));
    }

    private bool IsCovered(Vector2 sign)
    {
        foreach (var place in taken)
        {
            if (Vector2.Distance(sign, place.Centre) < Covered)
                return true;
        }
        return false;
    }

    private void Write(BaseMapInfo map)
    {
        marked = map;
        foreach (var (sign, _, _) in signs)
            sign.GameObject.Destroy();
        signs.Clear();
        foreach (var npc in GameInstance.MapNpcs.GetValueOrDefault(map.Id) ?? [])
        {
            if (FindWork(npc) is { } work)
                Add(map, npc.position, work);
        }
        foreach (var way in Scenes.FindAll<WarpPortalEntity>())
            Add(map, way.Transform.Position, portal);
        foreach (var area in Scenes.FindAll<HarvestableSpawnArea>())
        {
            if (Tools.FindBest(area.Kinds.FirstOrDefault()?.Harvestable) is { } tool)
                Add(map, area.Transform.Position, tool == pickaxeType ? pickaxe : axe, OneWood);
        }
        KeepApart();
    }

    // Smiths sell, too.
    private Sprite? FindWork(Npc npc) =>
        Offers(npc, NpcDialogType.RefineItem) ? smith
        : Offers(npc, NpcDialogType.GuildStorage) || Offers(npc, NpcDialogType.PlayerStorage) ? chest
        : Offers(npc, NpcDialogType.Shop) ? shop
        : null;

    private static bool Offers(Npc npc, NpcDialogType work) => npc.graph?.nodes.Exists(node => node is NpcDialog dialog && dialog.type == work) == true;

    private void Add(BaseMapInfo map, Vector3 place, Sprite picture, float apart = OneVillage)
    {
        var home = UIMinimapRenderer.Locate(map, place, ((RectTransform)Transform).Rect.Size);
        var middle = new Vector2(home.X, home.Y);
        if (signs.Exists(other => other.Work == picture && Vector2.Distance(other.Home, middle) < apart))
            return; // one says it for all
        var sign = template.Copy(GameObject, active: true).Transform;
        sign.Children[0].GameObject.Get<Image>()!.Sprite = picture;
        signs.Add((sign, picture, middle));
    }

    // Each steps aside once. Whoever would still lie on another isn't marked: the list beside the map names him.
    private void KeepApart()
    {
        taken.Clear();
        signs.RemoveAll(entry =>
        {
            var at = entry.Home;
            foreach (var place in taken)
                at += StepAside(at, place);
            var isFree = Vector2.Distance(at, entry.Home) <= MostAside;
            foreach (var place in taken)
                isFree &= StepAside(at, place).Length() < 1;
            if (!isFree)
            {
                entry.Sign.GameObject.Destroy();
                return true;
            }
            entry.Sign.LocalPosition = new Vector3(at, 0);
            taken.Add(new(at.X - Radius, at.Y - Radius, 2 * Radius, 2 * Radius));
            return false;
        });
    }

    private static Vector2 StepAside(Vector2 from, Rectangle other)
    {
        var apart = Radius + Gap + MathF.Min(other.Width, other.Height) / 2;
        var away = from - other.Centre;
        var distance = away.Length();
        return distance >= apart ? default : distance < 0.01f ? new(apart, 0) : away * (apart / distance - 1);
    }
}
