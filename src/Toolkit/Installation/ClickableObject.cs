namespace Toolkit;

/// <summary>Keeps what a click does; whoever knows of clicks calls it.</summary>
public class ClickableObject : Component
{
    [RunTime] public CALLBACK? OnClick;
}
