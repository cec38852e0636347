using Engine.Pictures;

namespace Torvane;

public partial class EquipmentModelBonesSetupByHumanBodyBonesUpdater : Component
{
    /// <summary>What follows a limb for which the equipment has no bone.</summary>
    public partial struct PredefinedBone
    {
        public HumanBone boneType;
        public Transform? boneTransform;
    }

    public PredefinedBone[] predefinedBones = [];

    private readonly List<(Transform Source, Transform Destination)> _copyingTransforms = [];

    public void PrepareTransforms(ModelView? source, ModelView? destination)
    {
        if (source is null || destination is null)
            return;
        _copyingTransforms.Clear();
        foreach (var limb in Enum.GetValues<HumanBone>())
        {
            var name = limb.ToString();
            var copy = destination.FindBone(name) ?? Array.Find(predefinedBones, bone => bone.boneType == limb).boneTransform;
            // Clothes that are worn have their wearer's bones already.
            if (source.FindBone(name) is { } bone && copy is not null && copy != bone)
                _copyingTransforms.Add((bone, copy));
        }
        IsEnabled = _copyingTransforms.Count > 0;
    }

    protected override void OnLateFrame()
    {
        foreach (var (source, destination) in _copyingTransforms)
            destination.SetPose(source.Position, source.Rotation);
    }
}
