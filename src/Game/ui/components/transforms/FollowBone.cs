/*
 * Copies the position and Euler angles of one bone to this object late in each frame, each with
 * its offset added. The ModelView is looked for among the parents unless one is set, and
 * ForceUpdate makes the same copy on demand.
 */
using Engine.Pictures;
using Torvane;

namespace UtilsComponents;

/// <summary>Moves with a limb of whoever it hangs on.</summary>
public partial class FollowBone : Component
{
    public HumanBone bone = HumanBone.Chest;
    public bool followPosition = true;
    public bool followRotation = true;
    public Vector3 positionOffsets;
    public Vector3 rotationOffsets;
    public ModelView? animator;

    public void ForceUpdate()
    {
        animator ??= GameObject.GetInParent<ModelView>();
        if (animator?.FindBone(bone.ToString()) is not { } followed)
            return;
        // The offset is simply added, so it doesn't turn with the bone.
        if (followPosition)
            Transform.Position = followed.Position + positionOffsets;
        if (followRotation)
            Transform.Euler = followed.Euler + rotationOffsets;
    }

    public void MoveChildrenToSelectedBone()
    {
        if (animator?.FindBone(bone.ToString()) is not { } followed)
            return;
        // Runs backwards, because each SetParent takes a child out of the list that is being
        // walked.
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
            Transform.Children[i].SetParent(followed);
    }

    protected override void OnCreated() => animator ??= GameObject.GetInParent<ModelView>();

    protected override void OnLateFrame()
    {
        if (animator.Exists())
            ForceUpdate();
    }
}
