/*
 * Fills the hit registration role with a ClearData that does nothing.
 */
namespace Torvane;

public partial class DefaultHitRegistrationManager : Component, IHitRegistrationManager
{
    public void ClearData() { }
}
