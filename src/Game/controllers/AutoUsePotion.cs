using Brevant;
using Engine.Storage;

namespace Torvane;

/// <summary>
/// Drinks a potion when one of the character's vitals gets low, but not in a duel, which costs nobody anything. The player's controller has
/// one for each vital.
/// </summary>
public partial class AutoUsePotion : Component
{
    public ConditionType conditionType;
    public float useWhenRateLessThan = 0.3f;
    private const float Danger = 0.35f; // of all health
    private const float AfterDuel = 1; // by then he has his life back

    private float useCooldown;
    private BaseItem? help; // that nobody has told of yet

    public ConditionType ConditionTypes => conditionType;

    public float UseWhenRateLessThan => useWhenRateLessThan;

    public void Initialized() => useWhenRateLessThan = Preferences.GetFloat(conditionType.ToString(), useWhenRateLessThan);

    public void SetUseWhenRateLessThan(float value) => useWhenRateLessThan = value;

    protected override void OnCreated() => Initialized();

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } character || !character.Exists() || character.IsDead())
            return;
        if (help is not null && !Sentence.IsAnyRead && !PlayerCharacterController.IsFighting && character.CurrentHp > character.MaxHp * Danger)
            TellOnce();
        useCooldown -= Time.UnscaledDelta;
        if (character.Dueling.IsDueling)
            useCooldown = MathF.Max(useCooldown, AfterDuel);
        if (useCooldown > 0 || !(GetRate(character) < useWhenRateLessThan) || !IsFreeToDrink(character))
            return;
        for (var i = 0; i < character.NonEquipItems.Count; i++)
        {
            if (character.NonEquipItems[i].GetPotionItem() is not { } potion
                || !potion.AutoUseKey.Contains(conditionType)
                || IsInEffect(character, character.NonEquipItems[i].dataId)
                || !character.ValidateUsableItemToUse(i, out _, out _)
                || !character.CallServerUseItem(i))
                continue;
            useCooldown = potion.UseItemCooldown;
            help = potion as BaseItem;
            return;
        }
    }

    // Else whoever saves his potions wonders where they go. Nobody reads that while he fights or is dying.
    private void TellOnce()
    {
        // Who has read that he eats still wonders about his potions.
        var (deed, text) = help is PotionItem potion
            ? ($"{FoundOut.HelpsHimself}{conditionType}", TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_DRINKS_POTION"), potion.Title))
            : (FoundOut.HelpsHimself, LocalizeManager.Instance.GetText("TEXT_HELPS_HIMSELF"));
        help = null;
        if (FoundOut.Knows(deed))
            return;
        FoundOut.Note(deed);
        ClientGenericActions.Note(text);
    }

    private float GetRate(BasePlayerCharacterEntity character) => conditionType switch
    {
        ConditionType.Hp => (float)character.CurrentHp / character.MaxHp,
        ConditionType.Mp => (float)character.CurrentMp / character.MaxMp,
        ConditionType.Stamina => (float)character.CurrentStamina / character.MaxStamina,
        ConditionType.Food => (float)character.CurrentFood / character.MaxFood,
        _ => (float)character.CurrentWater / character.MaxWater,
    };

    // Asking in vain would take up the moment in which the character could strike.
    private static bool IsFreeToDrink(BasePlayerCharacterEntity character) =>
        character.CanUseItem()
        && character.CanDoNextAction()
        && Time.UnscaledNow - character.LastUseItemTime >= GameInstance.Singleton.useItemDelay;

    private static bool IsInEffect(BasePlayerCharacterEntity character, int dataId)
    {
        foreach (var buff in character.Buffs)
        {
            if (buff.type == BuffType.PotionBuff && buff.dataId == dataId)
                return true;
        }
        return false;
    }
}
