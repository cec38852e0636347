/*
 * Searches the playing character's skills for the home skill with the id hs_house; without a
 * character, skills or a match it gives null.
 */
namespace Torvane;

public partial class GameInstance
{
    /// <summary>How far the playing character's home has come.</summary>
    public static CharacterSkill? House
    {
        get
        {
            var skills = PlayingCharacter?.Skills;
            for (var i = 0; i < skills?.Count; i++)
            {
                if (skills[i].GetSkill() is HomeSkill { Id: "hs_house" })
                    return skills[i];
            }
            return null;
        }
    }
}
