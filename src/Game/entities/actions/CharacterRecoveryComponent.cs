namespace Torvane;

public partial class CharacterRecoveryComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
    /// <summary>What a buff without a duration gives, all at once.</summary>
    public void ApplyOnce(CharacterBuff buff) => throw new NotImplementedException();
}
