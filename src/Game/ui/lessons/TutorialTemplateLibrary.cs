namespace Torvane;

/// <summary>The small tutorials that follow the main one, and those that only wait for their time.</summary>
public partial class TutorialTemplateLibrary : Definition
{
    [Authored] private List<TutorialTemplate> listTutorialTemplate = [];
    [Authored] private List<TutorialTemplate> listTutorialAwait = [];

    public List<TutorialTemplate> ListTutorialTemplate => listTutorialTemplate;

    public List<TutorialTemplate> ListTutorialAwait => listTutorialAwait;
}
