/*
 * Holds pairs of limb transforms and, late in the frame, gives the second of each pair the
 * position and rotation of the first. PrepareTransforms builds the pairs anew from two views and
 * leaves the component enabled only if it found some.
 */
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

    public struct TransformCopyData
    {
        public Transform src;
        public Transform dst;
    }

    public PredefinedBone[] predefinedBones = [];

    private readonly List<TransformCopyData> _copyingTransforms = [];

    public void PrepareTransforms(ModelView? source, ModelView? destination)
    {
        if (source is null || destination is null)
            return;
        _copyingTransforms.Clear();
        // The pairs keep the order of HumanBone, so a parent is posed before its children.
        foreach (var limb in Enum.GetValues<HumanBone>())
        {
            var name = limb.ToString();
            // The equipment's own bone goes before a predefined one. If there is neither,
            // Array.Find gives a default struct with a null transform, and the limb is skipped.
            var copy = destination.FindBone(name) ?? Array.Find(predefinedBones, bone => bone.boneType == limb).boneTransform;
            // Clothes that are worn have their wearer's bones already.
            if (source.FindBone(name) is { } bone && copy is not null && copy != bone)
                _copyingTransforms.Add(new() { src = bone, dst = copy });
        }
        IsEnabled = _copyingTransforms.Count > 0;
    }

    protected override void OnLateFrame()
    {
        foreach (var copy in _copyingTransforms)
            copy.dst.SetPose(copy.src.Position, copy.src.Rotation);
    }
}
