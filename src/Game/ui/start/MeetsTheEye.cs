using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Who stands here looks at whoever chooses him, whatever his clip does with his head.</summary>
public sealed class MeetsTheEye : Component
{
    protected override void OnLateFrame()
    {
        if (Camera.Main is not { } lens || GameObject.GetInChildren<BaseCharacterModel>()?.GetInChildren<ModelView>() is not { Model: { } body } view
            || body.Skeleton.Find("Head") is not (>= 0 and var head))
            return;
        var (bone, wanted) = (view.Bones[head], Angles.LookRotation((lens.Transform.Position - Transform.Position) with { Y = 0 }));
        // Turned away by the player, he looks where he stands.
        bone.Rotation = Angles.Slerp(bone.Rotation, wanted, Math.Clamp(3 - Angles.Between(Transform.Rotation, wanted) / 30, 0, 1));
    }
}
