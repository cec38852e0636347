namespace Engine.Pictures;

/// <summary>
/// Shows a model. Its bones are child objects, so that weapons, effects and cameras can hang on them. Clothes on an
/// object below a person's are worn: they move with the person's bones of the same names.
/// </summary>
public sealed class ModelView : View
{
    [Authored] private Model? model;

    // Authored, so that the copy of a living object takes over its copied bones.
    [Authored] private Transform[] bones = [];
    [Authored] private bool ownsBones;

    public Model? Model
    {
        get => model;
        set
        {
            if (model == value)
                return;
            model = value;
            if (GameObject is not null)
                MakeBones();
        }
    }

    public override Mesh? Mesh => model?.Mesh;

    /// <summary>In the order of the model's skeleton. A model without bones has only its own object.</summary>
    public ReadOnlySpan<Transform> Bones => bones;

    public Transform? FindBone(string name)
    {
        var index = model?.Skeleton.Find(name) ?? -1;
        return index < 0 || index >= bones.Length ? null : bones[index];
    }

    /// <summary>Moves with the bones of another from now on; those that it lacks stay with its first bone.</summary>
    public void Wear(ModelView wearer)
    {
        if (model is null || wearer.bones.Length == 0)
            return;
        RemoveBones();
        bones = new Transform[model.Skeleton.Count];
        for (var i = 0; i < bones.Length; i++)
            bones[i] = wearer.FindBone(model.Skeleton.Names[i]) ?? wearer.bones[0];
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
        if (model.wornBy is not null && Transform.Parent?.GameObject.GetInParent<ModelView>(includeInactive: true) is { } wearer)
        {
            Wear(wearer);
            return;
        }
        var skeleton = model.Skeleton;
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
