/*
 * Makes one PointsToPay for each price of a skill at the given level: first the skill points, if
 * it takes any, then its currencies. UICharacterSkill passes the learnt level whenever its data
 * change.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the next level of a skill costs, in one line.</summary>
public sealed class LevelPrice : Component
{
    [Authored] private PointsToPay template = null!;
    [Authored] private Sprite skillPoint = null!;

    private UIList List => field ??= Add<UIList>().With(template.GameObject, Transform);

    public void Show(BaseSkill? skill, int level)
    {
        List<(Sprite? Sign, float Amount)> prices = [.. (skill?.GetRequireCurrencyAmounts(level) ?? []).Select(price => (price.Key.icon, (float)price.Value))];
        // A null skill doesn't match either, so its list is empty. One skill point and 3 of a
        // currency give the amounts 1, 3.
        if (skill?.GetRequireCharacterSkillPoint(level) is > 0 and var points)
            prices.Insert(0, (skillPoint, points));
        List.Generate(prices, (_, price, made) => made?.Get<PointsToPay>()?.Show(price.Sign, price.Amount));
    }
}
