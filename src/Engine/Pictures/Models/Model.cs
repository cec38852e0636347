namespace Engine.Pictures;

/// <summary>A thing that can be seen: bones, simple solids on them, and colours.</summary>
public sealed class Model : Definition
{
    /// <summary>Begins with the bones, colours and shapes of this one.</summary>
    public Model? like;

    /// <summary>For clothes and armour: made for the bones of this one, without its shapes.</summary>
    public Model? wornBy;

    /// <summary>"name #rrggbb"; a later one of the same name wins, also over those of <see cref="like"/>.</summary>
    public List<NamedColour> colours = [];

    /// <summary>
    /// Of a tree: what its lightest leaves look like from one to the next, or a wood would be all of one colour. The first is the one in
    /// which it is painted.
    /// </summary>
    public List<Colour> hues = [];

    public List<ModelBone> bones = [];
    public List<ModelShape> shapes = [];

    /// <summary>Wears clothes that never come off, so what they cover isn't made.</summary>
    public bool dressed;

    /// <summary>0 to 1: how far its upper parts sway in the wind; as far as those of <see cref="like"/> if nothing is said.</summary>
    public float? sway;

    /// <summary>Metres around it that feet have bared, because people use it; as many as around <see cref="like"/> if nothing is said.</summary>
    public float? trodden;

    private Skeleton? skeleton;
    private Mesh? mesh;
    private Mesh? solidMesh;
    private Mesh? nearMesh;
    private Mesh? farMesh;
    private Mesh? middleMesh;
    private Task<Mesh>? nearComing;
    private Task<Mesh>? farComing;

    public Skeleton Skeleton => skeleton ?? Keep(ref skeleton, MakeSkeleton());

    /// <summary>Made when first asked for; a host without a window never asks.</summary>
    public Mesh Mesh => mesh ?? Keep(ref mesh, MakeMesh(MeshDetail.Plain));

    /// <summary>The same without leaves, because nobody runs into those.</summary>
    internal Mesh SolidMesh => solidMesh ?? Keep(ref solidMesh, HasLeaves ? MakeMesh(MeshDetail.Solid) : Mesh);

    /// <summary>The same with finer leaves and worn stones, for who stands beside it.</summary>
    public Mesh NearMesh => nearMesh ?? Keep(ref nearMesh, HasFineForm ? MakeMesh(MeshDetail.Near) : Mesh);

    /// <summary>The same with a third of the triangles, for where nobody can tell.</summary>
    public Mesh FarMesh => farMesh ?? Keep(ref farMesh, MakeMesh(MeshDetail.Far));

    /// <summary>The same for trees between the two, which are the ones that one looks at.</summary>
    public Mesh MiddleMesh => middleMesh ?? Keep(ref middleMesh, IsBushy ? MakeMesh(MeshDetail.Middle) : FarMesh);

    /// <summary>Made beside the game when first asked for, and null until then: nobody waits where he walks.</summary>
    internal Mesh? ReadyNearMesh => IfReady(nearComing ??= Task.Run(() => Shade(NearMesh)));

    /// <inheritdoc cref="ReadyNearMesh"/>
    internal Mesh? ReadyFarMesh => IfReady(farComing ??= Task.Run(() => Shade(FarMesh)));

    internal float Sway => sway ?? like?.Sway ?? 0;

    internal float Trodden => trodden ?? like?.Trodden ?? 0;

    internal bool HasRoots => AllShapes.Any(shape => shape.grown);

    internal bool IsBushy => AllShapes.Any(shape => shape.kind is ShapeKind.Leaves or ShapeKind.Boughs);

    /// <summary>Whether its leaves do so, as those of a willow.</summary>
    internal bool Hangs => AllShapes.Any(shape => shape is { kind: ShapeKind.Leaves, isAiry: false, Hangs: true });

    internal bool HasBoughs => AllShapes.Any(shape => shape.kind == ShapeKind.Boughs);

    private bool HasLeaves => AllShapes.Any(shape => shape.IsLeafy || shape.of != this && shape.of?.HasLeaves == true);

    private bool HasFineForm => AllShapes.Any(shape =>
        shape.kind is ShapeKind.Leaves or ShapeKind.Boughs or ShapeKind.Rock || Handiwork.Shows(shape) || shape.of != this && shape.of?.HasFineForm == true);

    /// <summary>By one of its own names or as #rrggbb; null if there is none.</summary>
    internal Colour? FindColour(string name)
    {
        for (var model = this; model is not null; model = model.like)
        {
            for (var i = model.colours.Count - 1; i >= 0; i--)
            {
                if (model.colours[i].Name == name)
                    return model.colours[i].Colour;
            }
        }
        // The screens' colours have names, too.
        return Colour.TryParse(name, out var colour) ? colour : null;
    }

    /// <summary>Its own shapes and those that it began with.</summary>
    internal IEnumerable<ModelShape> AllShapes => dressed ? BeginningShapes.Where(shape => !shape.bare) : BeginningShapes;

    private IEnumerable<ModelShape> BeginningShapes => like is null ? shapes : like.AllShapes.Concat(shapes);

    private IEnumerable<ModelBone> AllBones => like is null ? bones : like.AllBones.Concat(bones);

    // Whoever works beside the game may have been first; all must share one.
    private static T Keep<T>(ref T? place, T made) where T : class => Interlocked.CompareExchange(ref place, made, null) ?? made;

    private static Mesh? IfReady(Task<Mesh> coming) => coming.IsCompletedSuccessfully && coming.Result.IsShaded ? coming.Result : null;

    private static Mesh Shade(Mesh mesh)
    {
        Corners.ShadeSoon(mesh);
        return mesh;
    }

    private Mesh MakeMesh(MeshDetail detail)
    {
        var made = new ModelMesher(this, detail).Make();
        made.UnknownNooks = 1;
        return made;
    }

    private Skeleton MakeSkeleton()
    {
        if (wornBy is not null)
            return wornBy.Skeleton;
        return like is not null && bones.Count == 0 ? like.Skeleton : new Skeleton([.. AllBones], Name);
    }
}
