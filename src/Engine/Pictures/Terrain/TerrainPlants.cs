using System.Numerics;

namespace Engine.Pictures;

/// <summary>Things that stand about by chance, the same on every machine.</summary>
public sealed class TerrainPlants
{
    private const float LeastAlone = 5;
    private const int OwnBed = 20; // so many are a patch of their own
    private const float OwnPlace = 30; // metres: whoever names less of the land wants them just there
    private const float Flat = 0.12f; // may lie on or below anything
    private const float Dense = 0.65f; // of its half size: the middle of a thing, where nothing else can be
    private const float Tall = 1.7f; // metres
    private const float Leafy = 0.4f; // of half its width: one sees through the rest
    private const float BushHeart = 0.5f; // of its half size: the rest may touch a trunk, but no trunk stands in it

    public List<Model> models = [];
    public int count = 20;

    /// <summary>x and z; everywhere without a radius.</summary>
    public Vector2 at;
    public float radius;

    /// <summary>The names of the only parts of the land that it grows in.</summary>
    public List<string> regions = [];

    /// <summary>What it is only found beside, wherever that is.</summary>
    public PlantCompany beside;

    /// <summary>How near to the next part it stands, in metres; 0 for anywhere. Trees along a border hide what lies behind it.</summary>
    public float border;
    public Vector2 scale = new(0.8f, 1.25f);

    /// <summary>Metres that they keep from each other and from paths, lakes and flats.</summary>
    public float apart = 1;

    /// <summary>Whether it grows on flats, too, as grass does between houses.</summary>
    public bool onFlats;

    /// <summary>Whether it grows also where hardly anything does.</summary>
    public bool onBarren;

    /// <summary>Whether the second half of the models stands for the first where hardly anything grows: there stones wear ash, not moss.</summary>
    public bool hasBareForms;

    /// <summary>Reeds: it grows only where water meets land.</summary>
    public bool onShores;

    /// <summary>The least and most dryness that it likes, so that flowers stand together: 0 for lush grass, 1 for dry meadows.</summary>
    public Vector2 dryness = new(0, 1);

    /// <summary>Whether it stands in thick patches with open ground between them.</summary>
    public bool inPatches;

    /// <summary>Whether the wood opens here and there, so that one sees what lies behind it. Young trees stand around each glade.</summary>
    public bool hasGlades;

    /// <summary>How many stand together, with open ground between them and the next.</summary>
    public int drift = 1;

    /// <summary>Whether four to seven stand crown to crown, old and young, with open ground between them and the next.</summary>
    public bool inGroups;

    /// <summary>How near to each other those of a group stand at least, as a share of both crowns. Narrow firs far apart would be a row of posts.</summary>
    public float closeness = 0.6f;

    /// <summary>Whether it's the rock below the turf, which comes out of the hills here and there, and all of it in one direction.</summary>
    public bool isBedrock;

    /// <summary>Whether it stands alone on the top of a hill, where one sees it from afar, and no other landmark is near.</summary>
    public bool isLandmark;

    /// <summary>What its leaves colour the ground below it; none if nothing is said.</summary>
    public Colour litter;

    /// <summary>Metres from row to row, as somebody has planted it; 0 for how it comes.</summary>
    public float rows;

    /// <summary>The lowest and the highest ground that it grows on.</summary>
    public Vector2 between = new(float.MinValue, float.MaxValue);

    /// <summary>Degrees that the ground may slope.</summary>
    public float steepest = 30;

    /// <summary>Degrees that it has to slope.</summary>
    public float gentlest;

    /// <summary>How wide the thing is that one can't walk through; 0 for none.</summary>
    public float trunk;

    /// <summary>Of the trunks' colliders, for whoever points at them.</summary>
    public string tag = "";

    /// <summary>Whether the ground around it is hot, and glows in the dark.</summary>
    public bool isHot;

    /// <summary>How far away it is still drawn; 0 for as far as the camera sees.</summary>
    public float visible;

    private readonly Lock growing = new();
    private List<PlantPlace>? sown;
    private List<PlantPlace>? places;

    /// <summary>Whether it's only drawn near the camera.</summary>
    internal bool IsSmall => visible > 0;

    /// <summary>Whether woods leave it room, wherever their lines are.</summary>
    internal bool IsOld => isBedrock || isLandmark;

    /// <summary>Boulders, dead trees, bones; what grows closer together is a carpet.</summary>
    internal bool IsLone => tag != "Tree" && beside == PlantCompany.None && !IsOld && !onShores && (trunk > 0 || apart >= LeastAlone);

    /// <summary>Dead trees, too.</summary>
    internal bool IsWood => trunk > 0 && !IsOld && (tag == "Tree" || models.Exists(model => model.HasRoots));

    /// <summary>Low plants that chance would put anywhere, each for itself or a few together.</summary>
    internal bool IsStrewn => IsSmall && trunk == 0 && drift < OwnBed && (radius is 0 or > OwnPlace) && border == 0 && !onShores && !isHot
        && (beside is PlantCompany.None or >= PlantCompany.OpenLand) && models.Exists(model => model.Mesh.Sway > 0);

    internal bool IsAtRock => beside is PlantCompany.Walls or PlantCompany.Buttresses or PlantCompany.Outcrops;

    /// <summary>Whether this waits for a kind, wherever their lines are, because it takes what that leaves free. Asked back, neither would ever grow.</summary>
    internal bool ComesAfter(TerrainPlants kind) => beside >= PlantCompany.OpenLand && beside > kind.beside;

    /// <summary>The ground's view and its collider both ask, and other lines do, beside one another.</summary>
    public IReadOnlyList<PlantPlace> Grow(Terrain terrain, int seed)
    {
        if (places is not null)
            return places;
        lock (growing)
            return places ??= [.. Sow(terrain, seed).Where(plant => !HidesProspect(terrain, plant))];
    }

    /// <summary>The same with those that would hide what one sees from a way. Other lines find room among these, or whole woods would move for a few of them.</summary>
    internal IReadOnlyList<PlantPlace> Sow(Terrain terrain, int seed)
    {
        if (sown is not null)
            return sown;
        lock (growing)
            return sown ??= new PlantScatter(this, terrain, seed).Grow();
    }

    internal bool IsAtHome(Terrain terrain, Vector2 place) =>
        regions.Count == 0 || terrain.FindRegion(place).Own is { } own && regions.Contains(own.name);

    private bool HidesProspect(Terrain terrain, PlantPlace plant)
    {
        var (mesh, place) = (models[plant.Model].Mesh, new Vector2(plant.Position.X, plant.Position.Z));
        return 2 * mesh.HalfSize.Y * plant.Scale > Tall && !mesh.IsStony && rows == 0 && !IsOld && beside is not (PlantCompany.Ledges or PlantCompany.Edges)
            && terrain.Prospects.Has(place, Leafy * Math.Min(mesh.HalfSize.X, mesh.HalfSize.Z) * plant.Scale);
    }

    /// <summary>How much room its foot takes. What lies takes up all of its width.</summary>
    internal float FootOf(Model model) => trunk > 0 && model.Mesh.HalfSize.Y >= Math.Min(model.Mesh.HalfSize.X, model.Mesh.HalfSize.Z) ? trunk : BodyOf(model);

    /// <summary>How far from its middle nothing else can be; 0 for grass and whatever else may touch.</summary>
    internal static float BodyOf(Model model) =>
        model.IsBushy ? (model.Mesh.HalfSize.X + model.Mesh.HalfSize.Z) / 2 * BushHeart
        : model.Mesh.Sway > 0 || model.Mesh.Centre.Y + model.Mesh.HalfSize.Y < Flat ? 0 : (model.Mesh.HalfSize.X + model.Mesh.HalfSize.Z) / 2 * Dense;
}
