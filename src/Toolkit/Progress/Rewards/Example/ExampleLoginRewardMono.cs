/*
 * Starts the controller's Init when the component starts.
 */
namespace QuillonUtils.Example;

public class ExampleLoginRewardMono : Component
{
    public ExampleLoginRewardController controller = new();

    protected override void OnStarted() => controller.Init();
}
