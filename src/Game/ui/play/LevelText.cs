namespace Brevant;

/// <summary>A name whose refinement, if it tells of one, stands apart: "Steel helmet +5".</summary>
public sealed class LevelText : RetoldText
{
    protected override string Retell(string given)
    {
        var plus = given.LastIndexOf('+');
        return plus > 0 && given[plus - 1] != ' ' ? given.Insert(plus, " ") : given;
    }
}
