namespace Torvane;

public abstract partial class BuffGivingItem
{
    protected void GiveBuff(BaseCharacterEntity user, CharacterItem item) =>
        user.ApplyBuff(DataId, BuffType.PotionBuff, item.level, user.GetInfo(), null);

    /// <summary>Whether one of the user's buffs keeps this one away.</summary>
    protected bool IsRestricted(BaseCharacterEntity user) =>
        !string.IsNullOrEmpty(buff.tag) && user.Buffs.Any(entry => entry.GetBuff().GetBuff().restrictTags?.Contains(buff.tag) == true);
}
