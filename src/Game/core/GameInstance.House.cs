namespace Torvane;

public partial class GameInstance
{
    /// <summary>How far the playing character's home has come.</summary>
    public static CharacterSkill? House => PlayingCharacter?.Skills.FirstOrDefault(entry => entry.GetSkill() is HomeSkill { Id: "hs_house" });
}
