/*
 * Passes a character's level and fame on to its two fairies. The level comes by event, while fame
 * is looked up in every update and compared with cachedFame. Take shows a new fame and sets the
 * player's damage rate from it. Death hides both fairies, and respawning brings them back through
 * StartFairy.
 */
namespace Torvane;

/// <summary>Keeps a player's fairies up to date. The one for fame also makes his blows stronger.</summary>
public partial class PlayerCharacterFairyComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
    private static readonly int fameId = BaseGameData.MakeDataId("Fame");

    public FairyFloat? levelFairy;
    public FairyFloat? fameFairy;

    private int cachedFame;

    public override void EntityStart()
    {
        Entity.onDead.Add(EntityDead);
        Entity.onRespawn.Add(EntityRespawn);
        if (levelFairy is not null)
            Entity.onLevelChange += levelFairy.OnLevelChanged;
        // The event tells only of later changes, so what holds now is shown once by hand.
        StartFairy();
    }

    public override void EntityUpdate()
    {
        // Without a fairy for fame, fame isn't taken at all and the damage rate stays as it is.
        if (fameFairy is not null && TryGetFame(out var fame) && fame != cachedFame)
            Take(fame);
    }

    public override void EntityOnDestroy()
    {
        if (levelFairy is not null)
            Entity.onLevelChange -= levelFairy.OnLevelChanged;
        Entity.onDead.Remove(EntityDead);
        Entity.onRespawn.Remove(EntityRespawn);
    }

    public void StartFairy()
    {
        levelFairy?.OnLevelChanged(Entity.Level);
        if (fameFairy is not null && TryGetFame(out var fame))
            Take(fame);
    }

    public float GetDamageOutputRateFromFame(int fame)
    {
        var rate = 1f;
        // Rows must be in rising order. The last one reached counts alone and isn't added to those
        // before: with 5 percent from 10 and 12 from 50, a fame of 60 gives 1.12, and 9 gives 1.
        foreach (var row in CurrentGameInstance.fameFairy)
        {
            if (row.minValue > fame)
                break;
            rate = 1 + row.damageIncrease * 0.01f;
        }
        return rate;
    }

    private void EntityDead()
    {
        levelFairy?.GameObject.SetActive(false);
        fameFairy?.GameObject.SetActive(false);
    }

    private void EntityRespawn() => StartFairy();

    private void Take(int fame)
    {
        cachedFame = fame;
        fameFairy!.OnFameChanged(fame);
        if (Entity is BasePlayerCharacterEntity player)
            player.DamageOutputRate = GetDamageOutputRateFromFame(fame);
    }

    private bool TryGetFame(out int fame)
    {
        fame = 0;
        // Whoever is no player or has no such currency has no fame, which isn't the same as a fame
        // of 0: Take isn't called then.
        if (Entity is not BasePlayerCharacterEntity player || player.IndexOfCurrency(fameId) is not (>= 0 and var index))
            return false;
        fame = player.Currencies[index].amount;
        return true;
    }
}
