namespace Torvane;

/// <summary>At home it sits until somebody comes, in the pose in which others duck.</summary>
public partial class SeatAtHome : BaseGameEntityComponent<BaseMonsterCharacterEntity>
{
    private const float AStep = 0.6f;

    /// <summary>Where it looks then, in degrees.</summary>
    public float turn;

    /// <summary>How far behind his place the seat is.</summary>
    public float behind;

    private bool isBack;

    public override void EntityUpdate()
    {
        if (isBack != (Entity.ExtraMovementState == ExtraMovementState.IsCrouching))
            MoveBody(!isBack);
        if (!Entity.IsServer || Entity.IsDead())
            return;
        if (Entity.GetTargetEntity() is not null || Entity.TryGet<GreatFoe>(out var great) && great.IsUp)
        {
            if (Entity.ExtraMovementState == ExtraMovementState.IsCrouching)
                Entity.SetExtraMovementState(ExtraMovementState.None);
        }
        else if (MapPlane.Along(Entity.EntityTransform.Position - Entity.SpawnPosition).Length() < AStep)
        {
            Entity.SetLookRotation(Angles.FromEuler(0, turn, 0));
            Entity.SetExtraMovementState(ExtraMovementState.IsCrouching);
        }
    }

    // He is hit where he is seen.
    private void MoveBody(bool back)
    {
        isBack = back;
        var way = new Vector3(0, 0, back ? -behind : behind);
        foreach (var box in Entity.HitBoxes)
            box.Move(way);
        Entity.OpponentAimTransform.LocalPosition += way;
    }
}
