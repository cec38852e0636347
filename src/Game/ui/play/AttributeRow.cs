using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>An attribute that says what it is good for, and whether points are well spent on it. Then its button has a golden frame.</summary>
public sealed class AttributeRow : UICharacterAttribute, IPointerEnter, IPointerExit
{
    [Authored] private GameObject advisedMark = null!;

    private bool isPointed;

    internal int AdvisedPoints { get; private set; }

    public void OnPointerEnter(PointerEvent pointer)
    {
        isPointed = true;
        Tell();
    }

    public void OnPointerExit(PointerEvent pointer) => Leave();

    protected override void UpdateData()
    {
        base.UpdateData();
        var before = AdvisedPoints;
        AdvisedPoints = AutoUpSkillsManager.Instance.CountAdvised(Attribute);
        advisedMark.SetActive(AdvisedPoints > 0);
        if (isPointed && AdvisedPoints != before)
            Tell(); // he has just spent one
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Leave();
    }

    private void Tell()
    {
        if (Attribute is { } attribute)
            GameplayScreen.Current?.Tip.Show(this, attribute.Title, AdvisedPoints > 0
                ? $"{attribute.Description}\n<color=#f2b552>{LocalizeManager.Instance.GetText("TEXT_POINTS_ADVISED")}: +{AdvisedPoints}</color>"
                : attribute.Description);
    }

    private void Leave()
    {
        isPointed = false;
        GameplayScreen.Current?.Tip.Hide(this);
    }
}
