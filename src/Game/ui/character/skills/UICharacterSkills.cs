/*
 * Keeps the skill levels of one character and shows them through filterSkills. The UpdateData
 * overloads all end in the one that takes skill and level pairs, which stores the character,
 * refills LoadedList and calls GenerateList. While enabled, it follows the playing character's
 * entity and reloads at onRecached, unless notForOwningCharacter is set. Selecting a row fills and
 * shows uiDialog, and hiding the dialog deselects the row, so the two are tied both ways.
 */
namespace Torvane;

/// <summary>The skills of a character, the player's own unless somebody else's are set.</summary>
public partial class UICharacterSkills : UIBase
{
    public UICharacterSkill? uiDialog;
    public FilterSkills filterSkills = null!;
    public Transform? skillPointTranform;
    public bool notForOwningCharacter;

    /// <summary>
    /// The entity that holds our handler, kept so that the handler comes off the same one even if
    /// the playing character has changed since.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    public FilterSkills FilterSkills => filterSkills;

    public ICharacterData? Character { get; protected set; }

    /// <summary>
    /// Cleared and refilled but never replaced, so whoever keeps the reference sees the new levels.
    /// </summary>
    public Dictionary<BaseSkill, int> LoadedList { get; } = [];

    public Transform? SkillPointTranform => skillPointTranform;

    public bool NotForOwningCharacter
    {
        get => notForOwningCharacter;
        set
        {
            // This only moves the subscription. The rows stay as they are until the next
            // UpdateData.
            notForOwningCharacter = value;
            Follow(notForOwningCharacter ? null : GameInstance.PlayingCharacterEntity);
        }
    }

    public UICharacterSkillSelectionManager CacheSelectionManager =>
        (field ??= GetOrAdd<UICharacterSkillSelectionManager>()).With(UISelectionMode.SelectSingle);

    public virtual void OnDialogHide() => CacheSelectionManager.DeselectSelectedUI();

    public virtual void OnSelect(UICharacterSkill ui)
    {
        if (!uiDialog.Exists())
            return;
        uiDialog.selectionManager = CacheSelectionManager;
        uiDialog.Setup(ui.Data, Character, ui.IndexOfData);
        uiDialog.Show();
    }

    public virtual void OnDeselect(UICharacterSkill ui)
    {
        // OnDialogHide is handed over because this hiding already comes from a deselection, and
        // that handler would ask for another.
        if (uiDialog.Exists())
            uiDialog.HideWithoutTelling(OnDialogHide);
    }

    public void UpdateOwningCharacterData()
    {
        if (!notForOwningCharacter && GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    public void UpdateData(ICharacterData? character)
    {
        // Stays null without a character or its database, and the list is then emptied rather than
        // left with old skills.
        Dictionary<BaseSkill, int>? levels = null;
        if (character?.GetDatabase() is not null)
            character.GetAllStats(true, false, true, onGetSkills: found => levels = found);
        UpdateData(character, levels ?? []);
    }

    public void UpdateData(ICharacterData? character, IEnumerable<KeyValuePair<BaseSkill, int>> skills)
    {
        Character = character;
        // Copied before the clearing, because the pairs may come from LoadedList itself or a lazy
        // query over it. If a skill comes twice, the last level counts: (A, 1) and (A, 3) leave A
        // at 3.
        KeyValuePair<BaseSkill, int>[] entries = [.. skills];
        LoadedList.Clear();
        foreach (var (skill, level) in entries)
            LoadedList[skill] = level;
        GenerateList();
    }

    /// <summary>
    /// Ids that GameInstance.Skills doesn't know are dropped first, since looking them up by index
    /// would throw.
    /// </summary>
    public void UpdateData(ICharacterData? character, Dictionary<int, int> skills) =>
        UpdateData(character, skills
            .Where(entry => GameInstance.Skills.ContainsKey(entry.Key))
            .Select(entry => KeyValuePair.Create(GameInstance.Skills[entry.Key], entry.Value)));

    public void UpdateData(ICharacterData? character, List<SkillLevel> skills) =>
        UpdateData(character, skills
            .Where(entry => entry.skill is not null)
            .Select(entry => KeyValuePair.Create(entry.skill!, entry.level)));

    public virtual void GenerateList() => filterSkills.Filter(Character, LoadedList);

    protected override void OnEnabled()
    {
        // OnDisabled leaves these two attached, so AddOnce keeps the next enabling from doubling
        // them.
        CacheSelectionManager.eventOnSelect.AddOnce(OnSelect);
        CacheSelectionManager.eventOnDeselect.AddOnce(OnDeselect);
        uiDialog?.onHide.AddOnce(OnDialogHide);
        UpdateOwningCharacterData();
        Follow(notForOwningCharacter ? null : GameInstance.PlayingCharacterEntity);
    }

    protected override void OnStarted() => filterSkills.Init(Character, LoadedList);

    protected override void OnDisabled()
    {
        CacheSelectionManager.DeselectSelectedUI();
        uiDialog?.onHide.Remove(OnDialogHide);
        Follow(null);
    }

    private void Follow(BasePlayerCharacterEntity? character)
    {
        // Removing comes before adding, so following the same entity twice still leaves one
        // subscription, and null only ends the old one.
        followed?.onRecached -= UpdateOwningCharacterData;
        followed = character;
        followed?.onRecached += UpdateOwningCharacterData;
    }
}
