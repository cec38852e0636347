/// <summary>The clock of a machine that is an hour ahead.</summary>
public sealed class ShiftedTime : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => base.GetUtcNow().AddHours(1);
}
