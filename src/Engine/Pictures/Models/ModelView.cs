using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Shows a model. Its bones are child objects, so that weapons, effects and cameras can hang on them. Clothes on an
/// object below a person's are worn: they move with the person's bones of the same names.
/// </summary>
public sealed partial class ModelView : View
{
    /// <summary>Times its own size from which on it needs few triangles.</summary>
    private const float FarFrom = 30;

    /// <summary>Metres before it is needed at which the fine mesh is asked for: making it takes seconds.</summary>
    private const float NearAhead = 20;
    private const float TreeSizes = 1.5f; // the leaves of a large tree are large, too
    private const float NearSizes = 3; // of its own: one sees the shingles of a house from across the street

    /// <summary>It isn't worth making anything simpler of what has no more.</summary>
    private const int FewIndices = 600;

    [Authored] private Model? model;

    // Authored, so that the copy of a living object takes over its copied bones.
    [Authored] private Transform[] bones = [];
    [Authored] private bool ownsBones;

    private Mesh? fitting; // for where the camera is; null for the plain one
    private FormChange change;

    public Model? Model
    {
        get => model;
        set
        {
            if (model == value)
                return;
            (model, blended) = (value, null);
            if (GameObject is not null)
                MakeBones();
        }
    }

    /// <summary>How far the animation has just moved the body by itself, in metres, before it is turned. Nothing else does it.</summary>
    public event Action<Vector3>? Moved;

    internal bool HasMotionListeners => Moved is not null;

    internal void TellMotion(Vector3 motion) => Moved?.Invoke(motion);

    /// <summary>What its bones have yet to follow.</summary>
    internal AnimationGraph? Behind { get; set; }

    internal override void CatchUp()
    {
        var behind = Behind;
        Behind = null;
        behind?.MoveBones();
    }

    public override Mesh? Mesh => model is null || weights.Length == 0 ? fitting ?? model?.Mesh : Blend(model.Mesh);

    public override Mesh? FormerMesh => change.Former;

    public override float Change => change.Share;

    public override void Prepare(Camera camera)
    {
        fitting = null;
        if (model is null)
            return;
        if (weights.Length > 0)
            Corners.ShadeSoon(model.Mesh); // what is drawn has the nooks of its model
        var distance = Vector3.Distance(camera.Transform.Position, Transform.Position) * camera.Coarseness;
        var radius = model.Mesh.Radius;
        var nearUpTo = model.Sway > 0
            ? (Scatter.NearUpTo + radius * TreeSizes) * Math.Max(Transform.Scale.Y, 1)
            : Scatter.NearUpTo + radius * NearSizes;
        var near = bones.Length <= 1 && distance < nearUpTo + NearAhead ? model.ReadyNearMesh : null;
        if (distance < nearUpTo)
            fitting = near;
        else if (distance > radius * FarFrom && model.Mesh.IndexCount > FewIndices && distance > radius * Transform.Scale.Y * FarFrom)
            fitting = model.ReadyFarMesh;
        if (model.Sway > 0 && bones.Length <= 1)
            change.Show(fitting ?? model.Mesh, camera, IsSeen);
        else
            change = default;
    }

    /// <summary>In the order of the model's skeleton. A model without bones has only its own object.</summary>
    public ReadOnlySpan<Transform> Bones => bones;

    public Transform? FindBone(string name)
    {
        var index = model?.Skeleton.Find(name) ?? -1;
        return index < 0 || index >= bones.Length ? null : bones[index];
    }

    /// <summary>Moves with these bones from now on, in the order of its own skeleton; what they lack stays with the first.</summary>
    public void MoveWith(ReadOnlySpan<Transform?> others)
    {
        if (model is null || others.Length == 0 || others[0] is not { } first)
            return;
        var moved = new Transform[model.Skeleton.Count];
        for (var i = 0; i < moved.Length; i++)
            moved[i] = (i < others.Length ? others[i] : null) ?? first;
        RemoveBones();
        bones = moved;
    }

    protected override void OnCreated()
    {
        if (bones.Length == 0)
            MakeBones();
    }

    protected override void OnDestroyed() => RemoveBones();

    private void MakeBones()
    {
        RemoveBones();
        if (model is null || GameObject.IsTemplate)
            return;
        var skeleton = model.Skeleton;
        // What it hangs on may be no wearer, such as a cart or scales; then it stands by itself.
        if (model.wornBy is not null
            && Transform.Parent?.GameObject.GetInParent<ModelView>(includeInactive: true) is { } wearer
            && wearer.FindBone(skeleton.Names[0]) is not null)
        {
            MoveWith(Array.ConvertAll(skeleton.Names, wearer.FindBone));
            return;
        }
        bones = new Transform[skeleton.Count];
        if (skeleton.Count == 1)
        {
            bones[0] = Transform;
            return;
        }
        ownsBones = true;
        for (var i = 0; i < bones.Length; i++)
        {
            var parent = skeleton.Parents[i] < 0 ? Transform : bones[skeleton.Parents[i]];
            bones[i] = new GameObject(skeleton.Names[i], parent.GameObject).Transform;
            bones[i].LocalPosition = skeleton.Offsets[i];
        }
    }

    private void RemoveBones()
    {
        if (ownsBones)
        {
            for (var i = 0; i < bones.Length; i++)
            {
                if (model is null || model.Skeleton.Parents.Length <= i || bones[i].Parent == Transform)
                    bones[i].GameObject.Destroy();
            }
        }
        ownsBones = false;
        bones = [];
    }
}
