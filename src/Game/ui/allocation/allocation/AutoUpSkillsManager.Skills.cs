/*
 * Picks the skills to put before the player and raises them one after another.
 * EnterProcessAutoSkill wires the panel and fills it from GetSkillRecommend; a click there runs
 * OnUpSkill, which raises the chosen skill through DelayUpSkill and then, if asked, spends
 * currencies through AutoUsePoint. DelayUpSkill sends a request and waits until the response
 * handler sets isFinishUpSkill. That flag and the token source are shared by all raises, so one
 * has to be answered before the next begins.
 */
using Engine.Net;
using Torvane;

namespace Brevant;

// Up to three skills are advised. After the one that is taken, what was earned with other crafts is spent on them.
public partial class AutoUpSkillsManager
{
    private const int countNeed = 3;

    /// <summary>
    /// Cleared before a request goes out and set by the response; DelayUpSkill waits on it.
    /// </summary>
    private bool isFinishUpSkill;
    /// <summary>
    /// Renewed for each request. ClearAutoSkill cancels it to end a wait whose answer no longer
    /// matters.
    /// </summary>
    private CancellationTokenSource? cancellationTokenSource;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    /// <summary>For whatever offers the panel of skills.</summary>
    public void EnterProcessAutoSkill(bool isShowAutoAttributePanel)
    {
        if (!isShowAutoAttributePanel || !autoUpSkillPopup.Exists() || Player is not { } player)
            return;
        var panel = autoUpSkillPopup.PanelAutoSkills;
        panel.Initialized();
        panel.SetCallbackOnClickSelectedSkill((skill, isOnAutoUsePoint) => OnUpSkill(skill, isOnAutoUsePoint).Forget());
        panel.SetCallbackOnChooseClass(() => ChooseAgain(true));
        panel.SetCallbackOnOpenPopup(() => OpenPopupCharacter(CharacterPopup.ECharacterPopupPage.Skill).Forget());
        panel.SetData(GetSkillRecommend(autoUpSkillsDatabase?.GetRawListSkillRecommend(currentClass ?? "")));
        panel.UpdateSkillPoint(player.SkillPoint);
    }

    /// <summary>What is advised from this level on comes first, then whatever points can buy, then the rest.</summary>
    public List<BaseSkill> GetSkillRecommend(Dictionary<int, string>? skillRecommend)
    {
        // Missing advice gives an empty list, but advice without a fitting row still gives skills,
        // from the filling below.
        if (Player is not { } player || skillRecommend is null)
            return [];
        var panel = autoUpSkillPopup.Exists() ? autoUpSkillPopup.PanelAutoSkills : null;
        var all = FindSkills(player).FindAll(skill => CanLevelUp(player, skill));
        // A price of zero points marks a skill that is paid for in some other way. Those stay in
        // all and come last.
        var forPoints = all.FindAll(skill => skill.GetRequireCharacterSkillPoint(LevelOf(player, skill)) != 0);
        // Looked up in all, not in forPoints, so the skill of exactly this level reaches the
        // panel's cache even if it costs no points.
        if (skillRecommend.TryGetValue(player.Level, out var now) && all.Find(skill => skill.Id == now) is { } advised)
            panel?.SetCacheSkillAuto(advised);
        // At level 10 with rows for 8, 10 and 12, row 8 is passed over. If the skill of row 12
        // can't be raised, Find gives null, OfType drops it, and one place of three is filled.
        var taken = skillRecommend
            .Where(row => row.Key >= player.Level)
            .Select(row => forPoints.Find(skill => skill.Id == row.Value))
            .OfType<BaseSkill>()
            .Take(countNeed)
            .ToList();
        // The second list repeats the first, and Contains drops the repeats. With B taken, B and A
        // for points and C besides, the result is B, A, C.
        foreach (var skill in forPoints.Concat(all))
        {
            if (taken.Count < countNeed && !taken.Contains(skill))
                taken.Add(skill);
        }
        taken.ForEach(skill => panel?.SetCacheSkillAuto(skill));
        return taken;
    }

    /// <summary>The next one that takes points, for whoever has chosen how to fight.</summary>
    internal BaseSkill? FindAdvisedSkill()
    {
        if (string.IsNullOrEmpty(currentClass) || Player is not { SkillPoint: >= 1 } player)
            return null;
        var rows = autoUpSkillsDatabase?.GetRawListSkillRecommend(currentClass) ?? [];
        var skills = FindSkills(player);
        // A dictionary promises no order, so the rows are sorted: at level 7, rows 9, 5 and 7 are
        // tried as 7, then 9.
        foreach (var (_, id) in rows.Where(row => row.Key >= player.Level).OrderBy(row => row.Key))
        {
            if (skills.Find(skill => skill.Id == id) is { } advised && SkillsInReach.TakesPointNow(player, advised))
                return advised;
        }
        return null;
    }

    /// <summary>One for each skill that is advised. What a craft has earned is left to the player.</summary>
    private List<BaseSkill> PlanSkills()
    {
        List<BaseSkill> plan = [];
        if (Player is not { } player)
            return plan;
        // Counted down in a copy, so nothing is spent here. With 3 points and prices of 2, 2 and
        // 1, the first and the third skill are planned; the second no longer fits.
        var points = player.SkillPoint;
        foreach (var skill in GetSkillRecommend(autoUpSkillsDatabase?.GetRawListSkillRecommend(currentClass ?? "")))
        {
            var price = skill.GetRequireCharacterSkillPoint(LevelOf(player, skill));
            if (price <= 0 || price > points)
                continue;
            plan.Add(skill);
            points -= price;
        }
        return plan;
    }

    public async Task OnUpSkill(BaseSkill? skill, bool isOnAutoUsePoint)
    {
        // Answered before any currency is spent, since both steps wait on the same flag. Without a
        // skill this returns at once and the second step still runs.
        await DelayUpSkill(skill);
        await AutoUsePoint(isOnAutoUsePoint);
    }

    public async Task DelayUpSkill(BaseSkill? skill)
    {
        if (skill is null)
            return;
        // Has to come before the request, or the answer to the last one would end this wait at
        // once.
        isFinishUpSkill = false;
        // Removing a handler that isn't there does nothing, so this pair leaves exactly one,
        // however often skills are raised.
        ClientCharacterActions.onResponseIncreaseSkillLevel -= onResponseIncreaseSkillLevel;
        ClientCharacterActions.onResponseIncreaseSkillLevel += onResponseIncreaseSkillLevel;
        cancellationTokenSource?.Dispose();
        cancellationTokenSource = new();
        // Read before the request goes out, because ClearAutoSkill may dispose of the source and
        // empty the field, and a disposed source no longer gives its token.
        var token = cancellationTokenSource.Token;
        OnClickAdd(skill);
        await Wait.Until(() => isFinishUpSkill, token);
    }

    /// <summary>Skills of a craft are paid with what the craft has earned.</summary>
    public async Task AutoUsePoint(bool isUsePoint)
    {
        if (!isUsePoint || Player is not { } player)
            return;
        foreach (var skill in FindSkills(player))
        {
            // A copy is walked, because the character's currencies may change during the awaits
            // below.
            foreach (var balance in player.Currencies.ToArray())
            {
                if (balance.GetCurrency() is not { } currency || (int)currency.SkillCategory != skill.SkillCategory)
                    continue;
                // The amount only limits the number of tries and isn't a price: 5 allows five
                // raises at most. Once the map is left, instance is another or null and the loop
                // ends.
                for (var left = balance.amount; left > 0 && player.Exists() && instance == this; left--)
                {
                    // Read anew in each round, since the raise before may have changed the level
                    // and with it the price.
                    var level = LevelOf(player, skill);
                    // What can't be raised now won't be by asking again.
                    if (!CanLevelUp(player, skill) || skill.GetRequireCurrencyAmounts(level).Count == 0)
                        break;
                    await Wait.Frame;
                    await DelayUpSkill(skill);
                }
            }
        }
    }

    /// <summary>
    /// Only sends the request; waiting for the answer is the work of DelayUpSkill.
    /// </summary>
    public void OnClickAdd(BaseSkill? skill)
    {
        if (skill is null)
            return;
        Log.Info($"on click add skill {skill.Id}");
        GameInstance.ClientCharacterHandlers?.RequestIncreaseSkillLevel(
            new() { dataId = skill.DataId }, ClientCharacterActions.ResponseIncreaseSkillLevel);
    }

    /// <summary>
    /// The code isn't looked at, so a refusal ends the wait too. AutoUsePoint therefore checks
    /// CanLevelUp again before it asks for more.
    /// </summary>
    public void onResponseIncreaseSkillLevel(ResponseContext context, ResponseCode code, ResponseIncreaseSkillLevelMessage response) => isFinishUpSkill = true;

    /// <summary>
    /// Counts on GetAllStats calling back before it returns. If it doesn't call, the list stays
    /// empty.
    /// </summary>
    private static List<BaseSkill> FindSkills(ICharacterData player)
    {
        List<BaseSkill> skills = [];
        player.GetAllStats(true, false, true, onGetSkills: found => skills = [.. found.Keys]);
        return skills;
    }

    /// <summary>
    /// A skill the character doesn't have yet counts as level 0, so callers can ask for the price
    /// of its first level.
    /// </summary>
    private static int LevelOf(ICharacterData player, BaseSkill skill)
    {
        var index = player.IndexOfSkill(skill.DataId);
        return index < 0 ? 0 : player.Skills[index].level;
    }

    /// <summary>Whether the character has the points, and all else, for another level of it.</summary>
    internal static bool CanLevelUp(BasePlayerCharacterEntity player, BaseSkill skill) =>
        !skill.IsLockUpgrade(LevelOf(player, skill)) && skill.CanLevelUp(player, LevelOf(player, skill), out _);
}
