namespace Torvane;

/// <summary>An area that gives a buff to what stands in it.</summary>
public abstract partial class BaseAreaBuffSkill : BaseAreaSkill
{
    public AreaBuffEntity? areaBuffEntity;
    public Buff buff;

    /// <summary>Also to who is no friend of its user.</summary>
    public bool applyBuffToEveryone;

    /// <summary>Takes its user along.</summary>
    public bool isWarpToAimPosition;

    protected override EffectPoolDescriptor? Area => areaBuffEntity;

    public override bool IsBuff => true;

    public override Buff Buff => buff;
}
