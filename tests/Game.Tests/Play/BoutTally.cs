/*
 * Adds up blows, damage and danger over any number of fights by comparing each moment with the one
 * before. Watch must be called after every step of a fight, with the hero and his foes; ToString
 * then divides the sums by foes, blows or moments.
 */
namespace Play;

/// <summary>What was given and taken in some fights: how many blows a foe stands, and how much of a life one of his costs.</summary>
internal sealed class BoutTally
{
    private readonly Dictionary<BaseMonsterCharacterEntity, int> health = [];
    /// <summary>
    /// Foes in the middle of a heavy blow. Since Add is true only at the first moment, a blow that
    /// lasts many steps counts once.
    /// </summary>
    private readonly HashSet<BaseMonsterCharacterEntity> windingUp = [];
    private int heroHealth;
    private int blows;
    private int damage;
    private int damageInRings;
    private int heavyBlows;
    private float worst;
    private int moments;
    private int atArmsLength;

    public void Watch(BasePlayerCharacterEntity hero, List<BaseMonsterCharacterEntity> foes)
    {
        foreach (var foe in foes)
        {
            // The first sight of a foe just notes his life. Two hits within one step show as a
            // single blow.
            if (health.TryGetValue(foe, out var before) && foe.CurrentHp < before)
            {
                blows++;
                damage += before - foe.CurrentHp;
                damageInRings += foe.IsOpen ? before - foe.CurrentHp : 0;
            }
            health[foe] = foe.CurrentHp;
            if (foe.UseSkillComponent.UsingSkill is not HeavyBlow)
                windingUp.Remove(foe);
            else if (windingUp.Add(foe))
                heavyBlows++;
        }
        moments++;
        atArmsLength += foes.Exists(foe => !foe.IsDead() && Fighter.DistanceTo(foe) < Fighter.ArmsLength) ? 1 : 0;
        // The largest share of life lost between two calls: from 100 to 70 of 100 gives 0.3.
        // Healing between fights is negative and changes nothing.
        worst = MathF.Max(worst, (heroHealth - hero.CurrentHp) / (float)hero.MaxHp);
        heroHealth = hero.CurrentHp;
    }

    public override string ToString()
    {
        // At least 1, so that an empty tally prints zeros.
        var foes = (float)Math.Max(1, health.Count);
        return $"{blows / foes,4:0.0} x {damage / Math.Max(1, blows),3}, {100 * damageInRings / Math.Max(1, damage),2} % in rings, {heavyBlows / foes:0.0} heavy, worst {worst * 100,2:0} %, {100 * atArmsLength / Math.Max(1, moments),2} % at arm's length";
    }
}
