/*
 * Holds the player's VIP standing and damage rate; setting VipExp also works out VipLevel from the
 * table in GameInstance.
 */
namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    public int VipLevel { get; set; }

    /// <summary>Decides the level.</summary>
    public int VipExp
    {
        get;
        set
        {
            field = value;
            // The experience is stored by now, but without a table the level keeps its former
            // value.
            if (GameInstance.VipDatas is not { } levels)
            {
                Log.Error("Vip Datas is null.");
                return;
            }
            var level = 0;
            foreach (var data in levels)
            {
                // Stopping at the first unreached entry needs a table sorted by rising Exp. With
                // levels 1, 2 and 3 at 0, 100 and 300, a value of 150 gives level 2; below the
                // first entry the level is 0.
                if (value < data.Exp)
                    break;
                level = data.Vip;
            }
            VipLevel = level;
        }
    }

    /// <summary>Multiplies the damage that the player deals.</summary>
    public float DamageOutputRate { get; set; }
}
