/*
 * Turns a dictionary of skills and levels into rows for the current category. Init or Filter
 * stores the character and the dictionary; the Filter without parameters then picks and orders the
 * skills into cacheSkill, and LayOut fills pooled rows from it, row i showing cacheSkill[i]. A
 * skill that is listed stays listed until ListAnew empties cacheSkill, which a change of category
 * or filter does. The field order remembers places across categories. A click on a row's info
 * opens the shared dialog, which later layouts fill again.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Lists the skills of one category that pass the player's filters. Each keeps its place and stays in the list, also while points
/// are spent and while another category is looked at: a hand knows where its button is. Only a new filter puts those first that
/// can be raised.
/// </summary>
public partial class FilterSkills : Component
{
    public List<ToggleCategory> listToggleCategory = [];
    public TextWrapper? currencyText;
    public TextWrapper? currencyValue;
    public Image? currencySign;
    public UICharacterSkill uiCharacterSkillprefab = null!;
    public Transform uiContainer = null!;
    public ESkillCategory currentCategory;

    private readonly List<UICharacterSkill> listCharacterSkillPooling = [];
    private readonly List<BaseSkill> order = []; // of all that have been shown
    /// <summary>
    /// Row i shows entry i. What stands here isn't asked for the filters again, so emptying it is
    /// what makes them count anew.
    /// </summary>
    private List<BaseSkill> cacheSkill = [];
    private Dictionary<BaseSkill, int> cacheSkillDict = [];
    private ICharacterData? cacheCharacter;
    /// <summary>
    /// The row whose details were opened last; LayOut refills an open dialog from it.
    /// </summary>
    private int indexOpenInfo;

    /// <summary>In the order in which they are shown; those at the end may be hidden.</summary>
    public IReadOnlyList<UICharacterSkill> ListCharacterSkillPooling => listCharacterSkillPooling;

    public void Init(ICharacterData? character, Dictionary<BaseSkill, int> skillDict)
    {
        // Set silently, since the toggle's handler would list the skills before Filter has stored
        // the new character and dictionary.
        listToggleCategory.Find(entry => entry.Type == currentCategory)?.Toggle?.SetSilently(true);
        Filter(character, skillDict);
    }

    public void Filter(ICharacterData? character, Dictionary<BaseSkill, int> skillDict)
    {
        (cacheCharacter, cacheSkillDict) = (character, skillDict);
        Filter();
    }

    public void Filter()
    {
        ShowPoints();
        // Without a playing character the points are still written, but the rows and marks stay as
        // they were.
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        // Looks through the whole dictionary, not just the rows, so that a category which isn't
        // open gets its mark too.
        foreach (var kind in listToggleCategory)
            kind.Mark?.SetActive(GameInstance.PlayingCharacterEntity is { } learner
                && cacheSkillDict.Keys.Any(skill => skill.skillCategory == (int)kind.Type && SkillsInReach.TakesPointNow(learner, skill)));
        // Skills already listed skip PassesFilter, but not the two conditions before it. With
        // CAN_UP_LEVEL alone switched on, a skill whose raising used up the points so keeps its
        // row.
        var shown = cacheSkill;
        // Stable, so that new ones stand behind in the order of the character's class.
        cacheSkill = [.. cacheSkillDict.Keys
            .Where(skill => skill.HasEnoughSkillToShow(player, LearntLevel(skill), out _))
            .Where(skill => skill.skillCategory == (int)currentCategory)
            .Where(skill => shown.Contains(skill) || PassesFilter(skill, LearntLevel(skill), player))
            .OrderBy(skill => order.IndexOf(skill) is >= 0 and var place ? place : int.MaxValue)];
        // New skills go to the end and known ones keep their place: with order A, B and the list
        // A, C it becomes A, B, C. ToArray finishes reading order before AddRange changes it.
        order.AddRange(cacheSkill.Except(order).ToArray());
        LayOut();
    }

    protected override void OnCreated()
    {
        foreach (var entry in listToggleCategory)
        {
            // A toggle that goes off is ignored; the one that goes on sets the category and starts
            // a new list.
            entry.Toggle?.onValueChanged.Set(isOn =>
            {
                if (!isOn)
                    return;
                currentCategory = entry.Type;
                ListAnew();
            });
        }
        InitFilters();
    }

    protected override void OnDisabled() => SkillDialogPopup.Instance?.Close();

    /// <summary>
    /// Gives 0 for a skill the character hasn't learnt, and also without a character, since null
    /// doesn't match the pattern.
    /// </summary>
    private int LearntLevel(BaseSkill skill) =>
        cacheCharacter?.IndexOfSkill(skill.DataId) is >= 0 and var index ? cacheCharacter.Skills[index].level : 0;

    private void ShowPoints()
    {
        var currency = currentCategory switch
        {
            ESkillCategory.skill_crafting => GameInstance.CraftingPointCurrency,
            ESkillCategory.skill_cooking => GameInstance.CookingPointCurrency,
            ESkillCategory.skill_gathering => GameInstance.GatheringPointCurrency,
            ESkillCategory.skill_hunting => GameInstance.HuntingPointCurrency,
            ESkillCategory.skill_herbalism => GameInstance.HerbalismPointCurrency,
            _ => null,
        };
        // Categories without points of their own end here, and nothing below is written for them.
        if (currency is null)
            return;
        currencySign.ShowIcon(currency.icon);
        currencyText?.text = $"{currency.Title}:";
        currencyText?.GameObject.GetInParent<StoryTip>()?.Tell(currency);
        currencyValue?.text = TextFormat.Number(GameInstance.PlayingCharacter?.GetCurrencyAmount(currency) ?? 0, "N0");
    }

    private void LayOut()
    {
        // The pool grows to the longest list so far and isn't cut back; rows that aren't needed
        // are hidden below.
        while (listCharacterSkillPooling.Count < cacheSkill.Count)
            listCharacterSkillPooling.Add(uiCharacterSkillprefab.Copy(uiContainer.GameObject, active: false));
        for (var i = 0; i < listCharacterSkillPooling.Count; i++)
        {
            var entry = listCharacterSkillPooling[i];
            entry.GameObject.SetActive(i < cacheSkill.Count);
            // A hidden row keeps its old skill and state, so whoever walks the pool must check
            // that the row is active.
            if (i >= cacheSkill.Count)
                continue;
            var skill = cacheSkill[i];
            var index = cacheCharacter?.IndexOfSkill(skill.DataId) ?? -1;
            // Carries two levels: the learnt one, and the one from the dictionary, which the row
            // shows as its Level.
            var data = new UICharacterSkillData(CharacterSkill.Create(skill, LearntLevel(skill)), cacheSkillDict[skill]);
            entry.Subject = skill;
            entry.Setup(data, cacheCharacter, index);
            // The callback holds the data and index of this layout, so it has to be set again at
            // each one, or a click would open old details.
            entry.SetCallbackOnOpenDialogInfo(() =>
            {
                indexOpenInfo = listCharacterSkillPooling.IndexOf(entry); // it may have been moved since
                OpenInfo(data, index).Forget();
            });
            // Brings a dialog that is already open up to date, for instance after its skill was
            // raised.
            if (i == indexOpenInfo && SkillDialogPopup.Instance is { } open)
                Fill(open, data, index);
        }
    }

    private async Task OpenInfo(UICharacterSkillData data, int index)
    {
        if (SkillDialogPopup.Instance is null && UIManager.Instance is { } ui)
            await ui.CreateDialog<SkillDialogPopup>();
        // Asked for again after the wait, as there may be no dialog: without a UIManager none was
        // made, and it may have been closed meanwhile.
        if (SkillDialogPopup.Instance is { } popup)
            Fill(popup, data, index);
    }

    private void Fill(SkillDialogPopup popup, UICharacterSkillData data, int index)
    {
        popup.UICharacterSkill.Setup(data, cacheCharacter, index);
        popup.UICharacterSkill.Show();
    }

    private void ListAnew()
    {
        indexOpenInfo = 0;
        // Nothing counts as listed now, so Filter puts all skills through PassesFilter.
        cacheSkill = [];
        Filter();
    }

    private void PutFirstWhatCanBeRaised()
    {
        // Take leaves out the hidden rows with their old skills. The sort is stable: true comes
        // before false, and equals keep their order.
        BaseSkill[] sorted = [.. listCharacterSkillPooling
            .Take(cacheSkill.Count)
            .OrderByDescending(entry => entry.IsCanUpLevel)
            .Select(entry => entry.Skill!)];
        // Skills that aren't listed keep their places and the sorted ones move behind them: order
        // X, A, B with B raisable becomes X, B, A. Filter then lays the rows out by it.
        order.RemoveAll(sorted.Contains);
        order.AddRange(sorted);
        Filter();
    }

    public partial class ToggleCategory
    {
        public ESkillCategory Type;
        public Toggle? Toggle;

        /// <summary>Seen while one of its skills takes a skill point.</summary>
        public GameObject? Mark;
    }
}
