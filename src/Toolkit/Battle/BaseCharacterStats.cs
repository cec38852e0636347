using Engine.Storage;

namespace Toolkit;

/// <summary>What a character can do. Ranges are stored in hundredths of a metre.</summary>
[Serializable]
public abstract class BaseCharacterStats
{
    public int level;
    public int xp;
    public int str;
    public int agi;
    public int vit;
    public int ing;

    /// <summary>What is left of it.</summary>
    public int hp;

    public int mp;
    public int patk;
    public int pdef;
    public int matk;
    public int mdef;
    public int spd;
    public int sta;
    public int power;
    public int detectRange;
    public int attackRange;

    /// <summary>Metres.</summary>
    internal float DetectRange { get; set; }

    /// <summary>Metres.</summary>
    internal float AttackRange { get; set; }

    public virtual void Recalculate()
    {
        DetectRange = detectRange / 100f;
        AttackRange = attackRange / 100f;
    }

    /// <summary>Adds what so many steps of growth bring. Level, experience, stamina and power don't grow this way.</summary>
    public virtual void IncreaseStats(BaseCharacterStats increaseStats, int amount)
    {
        str += amount * increaseStats.str;
        agi += amount * increaseStats.agi;
        vit += amount * increaseStats.vit;
        ing += amount * increaseStats.ing;
        hp += amount * increaseStats.hp;
        mp += amount * increaseStats.mp;
        patk += amount * increaseStats.patk;
        pdef += amount * increaseStats.pdef;
        matk += amount * increaseStats.matk;
        mdef += amount * increaseStats.mdef;
        spd += amount * increaseStats.spd;
        detectRange += amount * increaseStats.detectRange;
        attackRange += amount * increaseStats.attackRange;
        Recalculate();
    }

    /// <summary>Through JSON, so that it takes whatever derived records add.</summary>
    public T Clone<T>() where T : BaseCharacterStats
    {
        var copy = Json.Copy((T)this);
        copy.Recalculate();
        return copy;
    }
}
