/*
 * Turns one boolean callback into two events, one for each value.
 */
namespace UtilsComponents;

public partial class OnToggleEvent : Component
{
    public AuthoredEvent onToggleOn = new();
    public AuthoredEvent onToggleOff = new();

    public void OnToggle(bool isOn) => (isOn ? onToggleOn : onToggleOff).Invoke();
}
