using Torvane;

namespace Brevant;

public partial class AutoUpSkillsManager
{
    public void EnterProcessAutoUpAttribute(bool isShowAutoAttributePanel)
    {
        if (!isShowAutoAttributePanel || !autoUpSkillPopup.Exists() || GameInstance.PlayingCharacter is not { } character)
            return;
        var panel = autoUpSkillPopup.PanelAutoUpButton;
        autoUpSkillPopup.SetActiveButtonPickUp(false);
        panel.Initialized();
        panel.buttonClose.onClick.Set(() =>
        {
            panel.ClosePanel();
            autoUpSkillPopup.SetActiveButtonPickUp(true);
        });
        panel.OpenPanel();
        var skills = PlanSkills();
        panel.SetCallbackOnAuto(() =>
        {
            AutoUpAttribute(FindAdvice());
            skills.ForEach(OnClickAdd); // those that he has read, and no others
        });
        panel.SetCallbackOnChooseClass(() => ChooseAgain(isShowAutoAttributePanel));
        panel.SetCallbackOnOpenPopup(() =>
        {
            OpenPopupCharacter(CharacterPopup.ECharacterPopupPage.Attribute).Forget();
            CloseAutoUpSkillPopup();
        });
        panel.updateAttributePoint(character.StatPoint);
        panel.ShowAdviser(currentClass ?? "", currentAttributeType);
        panel.ShowPlan(PlanPoints(FindAdvice()));
        panel.ShowSkills(skills);
    }

    /// <summary>Everything is asked for at once; the server says what it grants.</summary>
    public void AutoUpAttribute(Dictionary<int, Dictionary<string, int>>? recommend) => PlanPoints(recommend).ForEach(OnClickAdd);

    public void OnClickAdd(Torvane.Attribute? attribute)
    {
        if (attribute is null)
            return;
        Log.Info($"on click add attribute {attribute.Id}");
        GameInstance.ClientCharacterHandlers?.RequestIncreaseAttributeAmount(
            new() { dataId = attribute.DataId }, ClientCharacterActions.ResponseIncreaseAttributeAmount);
    }

    /// <summary>How many of the points that are left should go to it.</summary>
    internal int CountAdvised(Torvane.Attribute? attribute) =>
        string.IsNullOrEmpty(currentClass) ? 0 : PlanPoints(FindAdvice()).Count(planned => planned == attribute);

    private Dictionary<int, Dictionary<string, int>>? FindAdvice() =>
        autoUpSkillsDatabase?.GetRawListAttributeRecommend(currentClass ?? "", currentAttributeType);

    /// <summary>Each attribute gets a point in turn until it has what is advised up to the character's level.</summary>
    private static List<Torvane.Attribute> PlanPoints(Dictionary<int, Dictionary<string, int>>? recommend)
    {
        List<Torvane.Attribute> plan = [];
        if (GameInstance.PlayingCharacterEntity is not { } player || recommend is null || !recommend.ContainsKey(player.Level))
            return plan;
        List<Torvane.Attribute> known = [];
        player.GetAllStats(true, false, true, onGetAttributes: totals => known = [.. totals.Keys]);
        var need = SumUpTo(player.Level, recommend);
        foreach (var owned in player.Attributes)
        {
            if (owned.GetAttribute()?.Id is { } id && need.ContainsKey(id))
                need[id] -= owned.amount;
        }
        var points = player.StatPoint;
        for (var isSpending = true; isSpending && points > 0;)
        {
            isSpending = false;
            foreach (var id in need.Keys.ToArray())
            {
                if (need[id] < 1 || points <= 0 || known.Find(each => each.Id == id) is not { } attribute)
                    continue;
                plan.Add(attribute);
                need[id]--;
                points--;
                isSpending = true;
            }
        }
        return plan;
    }

    private static Dictionary<string, float> SumUpTo(int level, Dictionary<int, Dictionary<string, int>> recommend)
    {
        var sums = new Dictionary<string, float>();
        foreach (var (_, advised) in recommend.Where(row => row.Key <= level))
        {
            foreach (var (attribute, amount) in advised)
                sums[attribute] = sums.GetValueOrDefault(attribute) + amount;
        }
        return sums;
    }
}
