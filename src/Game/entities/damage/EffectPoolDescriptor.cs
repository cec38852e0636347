/*
 * Binds effects to the life of a pooled object: they play when it is taken out and stop when it is
 * pushed back. If PlayFx is called while the object is inactive, it only leaves a note, and
 * OnEnabled plays them later. PrepareForNetwork readies a template that is spawned over the
 * network.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Something poolable that plays its effects while it is out.</summary>
public abstract partial class EffectPoolDescriptor : PoolDescriptor
{
    /// <summary>
    /// Made at the first use, so it is there for a template whose InitPrefab runs before it was
    /// ever active.
    /// </summary>
    private FxCollection? fxCollection;
    private bool playFxOnEnable;

    public FxCollection FxCollection => fxCollection ??= new FxCollection(GameObject);

    public Transform CacheTransform => Transform;

    public static GameInstance CurrentGameInstance => GameInstance.Singleton;

    public static BaseGameplayRule CurrentGameplayRule => GameInstance.Singleton.GameplayRule;

    public static BaseGameNetworkManager CurrentGameManager => BaseGameNetworkManager.Singleton!;

    /// <summary>
    /// False also while there is no manager; IsClient, in contrast, needs one.
    /// </summary>
    public bool IsServer => BaseGameNetworkManager.Singleton is { IsServer: true };

    public bool IsClient => CurrentGameManager.IsClient;

    protected override void OnEnabled()
    {
        if (playFxOnEnable)
            PlayFx();
    }

    public override void InitPrefab()
    {
        FxCollection.InitPrefab();
        base.InitPrefab();
    }

    public override void OnGetInstance()
    {
        PlayFx();
        base.OnGetInstance();
    }

    protected override void OnPushBack()
    {
        StopFx();
        base.OnPushBack();
    }

    public virtual void PlayFx()
    {
        // Set while the object or a parent is inactive. The call from OnEnabled finds it active,
        // clears the flag and plays.
        playFxOnEnable = !GameObject.ActiveInHierarchy;
        if (!playFxOnEnable)
            FxCollection.Play();
    }

    public virtual void StopFx() => FxCollection.Stop();

    /// <summary>Areas travel as network objects. A template without a number of its own gets one from its name.</summary>
    protected void PrepareForNetwork(string kind)
    {
        if (Get<NetworkIdentity>() is not { } identity)
        {
            Log.Warning($"{Name} has no network identity; one is added with an id made from its name");
            identity = Add<NetworkIdentity>();
            identity.assetId = $"{kind}_{Name}";
        }
        // The same upper bound that PoolSystem puts on its own queues.
        identity.poolingSize = Math.Min(PoolSize, NetworkAssets.MaxPoolingSize);
    }
}
