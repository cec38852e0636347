/*
 * Keeps the filters that are switched on, mirrors them in the toggles and, as JSON, in the
 * preferences, and decides which skills pass. InitFilters runs when the list is created: it loads
 * the saved filters before it shows them on the toggles and hooks the handlers. A toggle that
 * changes goes through Switch, is saved, and has the list built again. PassesFilter then reads the
 * same filterSkillList for skills that aren't listed yet.
 */
using Brevant;
using Engine.Storage;
using Engine.Widgets;
using Newtonsoft.Json;

namespace Torvane;

// Which skills the player wants to see. He finds them so the next time.
public partial class FilterSkills
{
    private const string saveFilter = "SaveFilter";

    public List<ToggleFilter> listToggleFilters = [];

    private List<EFilterSkill> filterSkillList = [];

    public void ResetFilterSkillList()
    {
        // ALL is among the values, so after a reset PassesFilter lets everything through.
        filterSkillList = [.. Enum.GetValues<EFilterSkill>()];
        SaveFilter();
    }

    public void SaveFilter() => Preferences.SetString(saveFilter, JsonConvert.SerializeObject(filterSkillList));

    private void InitFilters()
    {
        LoadFilters();
        foreach (var entry in listToggleFilters)
        {
            entry.Toggle?.SetSilently(filterSkillList.Contains(entry.Type));
            entry.Toggle?.onValueChanged.Set(isOn =>
            {
                Switch(entry.Type, isOn);
                SkillDialogPopup.Instance?.Close();
                SaveFilter();
                // This comes before the sorting, which works on the rows that are laid out here.
                ListAnew();
                PutFirstWhatCanBeRaised();
            });
        }
    }

    private void LoadFilters()
    {
        try
        {
            if (Preferences.Has(saveFilter) && JsonConvert.DeserializeObject<List<EFilterSkill>>(Preferences.GetString(saveFilter)) is { } saved)
            {
                // An empty saved list is taken as it is; a saved JSON null isn't, and ends in the
                // reset below.
                filterSkillList = saved;
                return;
            }
        }
        catch (JsonException)
        {
            Log.Warning($"the saved filters of the skills can't be read: {Preferences.GetString(saveFilter)}");
        }
        // Reached when nothing is saved or it can't be read; the reset also overwrites the
        // unreadable text, so the warning doesn't come again.
        ResetFilterSkillList();
    }

    private void Switch(EFilterSkill filter, bool isOn)
    {
        if (filter == EFilterSkill.ALL)
        {
            // ALL takes the other filters with it, both on and off.
            foreach (var each in Enum.GetValues<EFilterSkill>())
            {
                SetToggle(each, isOn);
                Set(each, isOn);
            }
            return;
        }
        Set(filter, isOn);
        if (isOn)
            return;
        // With one filter off, ALL can't stay, or PassesFilter would still let everything through.
        SetToggle(EFilterSkill.ALL, false);
        Set(EFilterSkill.ALL, false);
    }

    private void Set(EFilterSkill filter, bool isOn)
    {
        // Keeps a filter from being added twice, so that one Remove is enough to switch it off.
        if (!isOn)
            filterSkillList.Remove(filter);
        else if (!filterSkillList.Contains(filter))
            filterSkillList.Add(filter);
    }

    private void SetToggle(EFilterSkill filter, bool isOn) => listToggleFilters.Find(entry => entry.Type == filter)?.Toggle?.SetSilently(isOn);

    private bool PassesFilter(BaseSkill skill, int level, IPlayerCharacterData player)
    {
        if (filterSkillList.Contains(EFilterSkill.ALL))
            return true;
        // A skill at its highest level answers to MAX_LEVEL alone, not to ALREADY_UP, though it
        // has been raised.
        if (level >= skill.maxLevel)
            return filterSkillList.Contains(EFilterSkill.MAX_LEVEL);
        var can = skill.CanLevelUp(player, level, out _) ? EFilterSkill.CAN_UP_LEVEL : EFilterSkill.CANT_UP_LEVEL;
        // At level 2 of 5, a skill that can't be raised passes with CANT_UP_LEVEL or ALREADY_UP;
        // at level 0 the second doesn't count.
        return filterSkillList.Contains(can) || level > 0 && filterSkillList.Contains(EFilterSkill.ALREADY_UP);
    }

    public partial class ToggleFilter
    {
        public EFilterSkill Type;
        public Toggle? Toggle;
    }
}
