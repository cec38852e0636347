namespace Torvane;

/// <summary>The page of the character's attributes. Lessons point at its parts.</summary>
public partial class UIAttributePanel : UIBase
{
    public Transform? upStatPoint;
    public Transform? attributesPanel;
    public Transform? statPanel;

    public Transform? UpStatpoint => upStatPoint;

    public Transform? AttributesPanel => attributesPanel;

    public Transform? StatPanel => statPanel;
}
