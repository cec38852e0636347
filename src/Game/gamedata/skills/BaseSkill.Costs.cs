namespace Torvane;

public abstract partial class BaseSkill
{
    public int GetTotalConsumeHp(int level, ICharacterData character) => throw new NotImplementedException();

    public int GetTotalConsumeMp(int level, ICharacterData character) => throw new NotImplementedException();

    public int GetTotalConsumeStamina(int level, ICharacterData character) => throw new NotImplementedException();
}
