namespace Engine.Widgets;

/// <summary>The selection and the caret of an input field; stands behind the field's label.</summary>
public sealed class TextMarks : Graphic
{
    private InputField? field;

    internal void Follow(InputField newField)
    {
        field = newField;
        Redraw();
    }

    internal void Refresh() => Redraw();

    protected override void Draw(Painter painter) => field?.DrawMarks(painter, Shown);
}
