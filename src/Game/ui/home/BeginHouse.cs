/*
 * Shows what the first house needs and offers to build it with materials or with crystals.
 * OnCreated fills in the needs and prices and wires the buttons. Both ways of building end in
 * Build, which calls the server and then uses Close of HomeScreen to fade out and change to the
 * Home state. The third way out leads the player to work that yields what is missing.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>For those who have no house yet: what it takes, and what it costs to have it at once.</summary>
public partial class BeginHouse : HomeScreen
{
    /// <summary>
    /// Shown as the amount for both materials. CanBuild doesn't use it but asks houseData.
    /// </summary>
    private const int Needed = 5;

    public Button buildButton = null!;
    public GameObject buildHousePanel = null!;
    public ItemRequirementDataIcon woodRequirement = null!;
    public ItemRequirementDataIcon rockRequirement = null!;
    public Button renovateButton = null!;
    public Button quickRenovateButton = null!;
    public TextWrapper priceCashText = null!;
    public TextWrapper userCashText = null!;
    public TextWrapper warningText = null!;

    /// <summary>The same two, before the panel is open.</summary>
    [Authored] private ItemRequirementDataIcon[] firstNeeds = [];

    /// <summary>To what is missing, if there is some of it on this map.</summary>
    [Authored] private Button leadButton = null!;

    private HomeSkill? houseData;
    private int priceCash;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    public void OnOpenBuildHousePanel() => buildHousePanel.SetActive(true);

    public void OnRenovating()
    {
        if (!CanBuild(out var refusal))
        {
            Refuse(refusal);
            return;
        }
        // Both buttons rest from here on, as the screen closes without waiting for the server's
        // answer.
        SetBusy(true);
        Build(false);
    }

    public void OnQuickRenovating()
    {
        SetBusy(true);
        // A price below 1, as without houseData, means there is nothing to buy: no question, no
        // building.
        if (priceCash < 1)
            Restore();
        else
            CrystalQuestion.Ask(priceCash, () => Build(true), Restore, Restore);

        void Restore()
        {
            // The question may be answered after the screen has gone.
            if (this.Exists())
                SetBusy(false);
        }
    }

    protected override void OnCreated()
    {
        // The base wires the button to leave.
        base.OnCreated();
        buildHousePanel.SetActive(false);
        buildButton.onClick.Add(OnOpenBuildHousePanel);
        houseData = GameInstance.HouseData;
        ShowNeed(woodRequirement, "oak_wood");
        ShowNeed(rockRequirement, "flint");
        // Wood comes first and flint second, so firstNeeds has to hold at least two icons.
        ShowNeed(firstNeeds[0], "oak_wood");
        ShowNeed(firstNeeds[1], "flint");
        // The button gets its listener only if the house can be built as the screen opens, and
        // OnRenovating checks again when pressed.
        if (CanBuild(out var refusal))
            renovateButton.onClick.Add(OnRenovating);
        quickRenovateButton.onClick.Add(OnQuickRenovating);
        // Called even if nothing stands in the way; the refusal is then whatever CanBuild left in
        // it.
        Refuse(refusal);
        leadButton.GameObject.SetActive(Player is { } player && HouseNeeds.FindWork(player) is not null);
        // Close destroys this screen before it runs the callback, so LeadToWork is static and
        // relies on nothing of the screen.
        leadButton.onClick.Add(() => Close(() =>
        {
            HomeSystemController.Instance?.Exit();
            LeadToWork().Forget();
        }));
        priceCash = houseData?.GetBuildCash(0) ?? 0;
        PriceText.WriteBothCash(userCashText, priceCashText, priceCash, Player?.UserCash ?? 0);
    }

    private static void ShowNeed(ItemRequirementDataIcon icon, string itemId)
    {
        if (GameInstance.FindItemData(itemId) is { } item)
            icon.SetItem(item, GameInstance.PlayingCharacter?.CountItemFromAllStorages(item.DataId) ?? 0, Needed);
    }

    // Until he sees the map again, nothing moves him.
    private static async Task LeadToWork()
    {
        await Wait.Until(() => UIManager.Instance is not { IsFading: true } and not { IsFadeOut: true });
        // The work is searched for anew, since it or the player may have gone during the fade.
        if (Player is { } player && player.Exists() && HouseNeeds.FindWork(player) is { } place)
            Errand.GoNear(place, thing => thing is HarvestableEntity work && !work.IsHideOrDead() && HouseNeeds.AreMetBy(work, player));
    }

    private void Refuse(UITextKeys refusal)
    {
        renovateButton.Allow(refusal, houseData?.GetRequireCharacterLevel(0) ?? 0);
        warningText.text = renovateButton.Refusal;
    }

    private bool CanBuild(out UITextKeys refusal)
    {
        // Set beforehand because without houseData the call that fills it is skipped; the result
        // is then false with NONE.
        refusal = UITextKeys.NONE;
        return houseData?.CanLevelUp(Player, 0, out refusal) == true;
    }

    private void Build(bool isQuick)
    {
        Player?.CallServerToActivateHomeSystem(isQuick);
        Close(() => HomeSystemController.Instance?.ChangeState(HomeSystemState.Home));
    }

    private void SetBusy(bool isBusy) => renovateButton.IsBusy = quickRenovateButton.IsBusy = isBusy;
}
