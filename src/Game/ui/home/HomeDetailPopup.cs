/*
 * Shows one home skill and lets the player raise it with materials or crystals. Init must run for
 * each skill shown: it stores the entry and price and gives the buttons only the listeners that
 * apply. A press checks the conditions again, since they may have changed meanwhile. Upgrade then
 * sends the request and closes the popup without waiting for the answer.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>One room, what its next level takes, and what it costs to have it at once.</summary>
public partial class HomeDetailPopup : BaseDialog
{
    public UICharacterSkill uiCharacterSkill = null!;
    public Button upgradeButton = null!;
    public Button quickUpgradeButton = null!;
    public TextWrapper userCashText = null!;
    public TextWrapper cashPriceText = null!;
    public TextWrapper message = null!;

    private CharacterSkill entry = CharacterSkill.Empty;
    private int priceCash;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    private static LocalizeManager Texts => LocalizeManager.Instance;

    public void Init(CharacterSkill skill)
    {
        entry = skill;
        userCashText.text = TextFormat.Number(Player?.UserCash ?? 0, "N0");
        // Listeners of an earlier Init must go, or one press would act more than once.
        upgradeButton.onClick.RemoveAll();
        quickUpgradeButton.onClick.RemoveAll();
        uiCharacterSkill.Setup(new(skill, skill.level), Player, -1);
        if (skill.level == 0)
            uiCharacterSkill.uiSkillBuff?.Hide(); // it gives nothing yet
        var data = skill.GetSkill();
        // Missing data counts as a highest level of 0, so it is refused here too and data isn't
        // null further down.
        if (skill.level >= (data?.maxLevel ?? 0))
        {
            Refuse(Texts.GetText("TEXT_MAX_LEVEL"), isQuickRefused: true);
            return;
        }
        if (data is not HomeSkill home)
        {
            Log.Error($"skill id {data!.Id} not home skill.");
            return;
        }
        priceCash = home.GetBuildCash(skill.level);
        PriceText.WriteBothCash(userCashText, cashPriceText, priceCash, Player?.UserCash ?? 0);
        // The house can't run ahead of its rooms: at level 3 it waits until the overall level is
        // at least 3.
        if (home == GameInstance.HouseData && (Player?.GetOverallHomeSkillLevel() ?? 0) < skill.level)
        {
            Refuse(TextFormat.Format(Texts.GetText("TEXT_HOUSE_WAITS"), skill.level), isQuickRefused: true);
            return;
        }
        if (!home.CanQuickLevelUp(Player, skill.level, out _))
            quickUpgradeButton.GameObject.SetActive(false);
        quickUpgradeButton.onClick.Add(OnQuickUpgrade);
        // Also true without a player. Another construction bars only the ordinary way; the quick
        // button keeps its listener.
        if (Player is not { BuildRoomId: 0 })
            Refuse(Texts.GetText("TEXT_OTHER_CONSTRUCTION"));
        else if (home.CanLevelUp(Player, skill.level, out var refusal))
        {
            upgradeButton.onClick.Add(OnUpgrade);
            message.text = "";
            upgradeButton.Allow();
        }
        else
            Refuse(refusal);
    }

    public void OnUpgrade()
    {
        // Stays as the reason if the skill has no data, because CanLevelUp is then not called.
        var refusal = UITextKeys.UI_ERROR_INVALID_SKILL_DATA;
        if (entry.GetSkill()?.CanLevelUp(Player, entry.level, out refusal) == true)
            Upgrade(isQuick: false);
        else
            Refuse(refusal);
    }

    public void OnQuickUpgrade()
    {
        if (entry.GetSkill() is not { } skill || !skill.CanQuickLevelUp(Player, entry.level, out _))
        {
            quickUpgradeButton.GameObject.SetActive(false);
            return;
        }
        // With nothing to pay there is no question.
        if (priceCash < 1)
        {
            upgradeButton.Allow();
            return;
        }
        SetBusy(true);
        // Yes upgrades, topping up closes the popup, and no brings it back through Restore.
        CrystalQuestion.Ask(priceCash, () => Upgrade(isQuick: true), Close, Restore);
        // Only hidden, not closed, so that Restore can show it again.
        Hide();

        void Restore()
        {
            // The popup may have been destroyed while the question was open.
            if (!this.Exists())
                return;
            Show(true);
            SetBusy(false);
        }
    }

    private void Upgrade(bool isQuick)
    {
        SetBusy(true);
        if (Player is { } player)
            player.AskServer(() => player.CallServerUpgradeHomeSkill(entry.dataId, isQuick)).Forget();
        Close();
    }

    /// <summary>
    /// The level goes along for refusals that name the one required.
    /// </summary>
    private void Refuse(UITextKeys refusal) =>
        Refuse($"*{Refusals.Tell(refusal, entry.GetSkill()?.GetRequireCharacterLevel(entry.level) ?? 0)}");

    /// <summary>
    /// The quick button goes only when crystals wouldn't help either, as at the highest level or
    /// while the house waits for its rooms.
    /// </summary>
    private void Refuse(string reason, bool isQuickRefused = false)
    {
        message.text = reason;
        upgradeButton.Allow(reason, Reason.Lack);
        if (isQuickRefused)
            quickUpgradeButton.GameObject.SetActive(false);
    }

    private void SetBusy(bool isBusy) => upgradeButton.IsBusy = quickUpgradeButton.IsBusy = isBusy;
}
