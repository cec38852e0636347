/*
 * Keeps the network manager that Get finds when the component is created; Manager is null until
 * then.
 */
namespace Torvane.MMO;

public partial class MMOServerUserHandlers : DefaultServerUserHandlers
{
    public BaseGameNetworkManager? Manager { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Manager = Get<BaseGameNetworkManager>();
    }
}
