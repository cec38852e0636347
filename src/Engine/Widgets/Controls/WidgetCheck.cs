/*
 * Walks through all components of a game object, inactive ones included, and yields a message for
 * each missing part or misplaced graphic; other assets yield nothing.
 */
namespace Engine.Widgets;

/// <summary>Parts that a widget can't work without.</summary>
internal sealed class WidgetCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not GameObject item)
            yield break;
        foreach (var component in item.GetAllInChildren<Component>(includeInactive: true))
        {
            var missing = component switch
            {
                ScrollView { Content: null } => "content",
                InputField { Label: null } => "label",
                _ => null,
            };
            if (missing is not null)
                yield return $"{component.Name}: {component.GetType().Name} has no {missing}";
            // Tested apart from the missing parts, as drawing and layout need the rectangle that
            // only a RectTransform has.
            if (component is Graphic && component.Transform is not RectTransform)
                yield return $"{component.Name}: a {component.GetType().Name} must lie below a canvas or another widget";
        }
    }
}
