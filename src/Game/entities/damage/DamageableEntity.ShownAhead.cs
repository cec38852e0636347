namespace Torvane;

// A guest sees his blade meet somebody long before the host's word of it comes. What is seen of the blow doesn't wait for that, only its
// number does.
public abstract partial class DamageableEntity
{
    private const double LongestAnswer = 1;

    private int _shownAhead;
    private double _answersUntil;

    internal void ShowAhead(BaseCharacterEntity striker, BaseSkill? skill, Dictionary<DamageElement, MinMaxFloat> damageAmounts)
    {
        if (!Model.Exists())
            return;
        var (source, sourceDataId) = FindHitEffects(damageAmounts, CombatAmountType.NormalDamage, skill, false);
        ShowBlow(source, sourceDataId, false, striker);
        _shownAhead = Time.Now < _answersUntil ? _shownAhead + 1 : 1;
        _answersUntil = Time.Now + LongestAnswer;
    }

    private bool IsShownAlready()
    {
        if (_shownAhead == 0 || Time.Now >= _answersUntil)
            return false;
        _shownAhead--;
        return true;
    }
}
