namespace Torvane;

/// <summary>The player's duel with another: a challenge, a count-down, the fight. The server checks it once a second.</summary>
public partial class PlayerCharacterDuelingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    /// <summary>Of poison, and of ground on which arrows fall: whoever has sent them shoots on meanwhile.</summary>
    public const float ShareOfWhatGoesOn = 0.4f;

    private const float CallingDistance = 12;
    private const float CheckInterval = 1;

    // Friends strike each other so hard that one life would be over before either has shown what he can.
    private const float Lives = 3;

    // An archer needs the time to roll off and shoot, or he would stand at his rival's blade from the first blow on. But however much he has
    // learned, a blade must get near him.
    private const float HeldByArrow = 2;
    private const float LongestHold = 3;

    // Whoever rolls over the edge of a safe area in a fight didn't mean to.
    private const double TimeToReturn = 3;

    private BasePlayerCharacterEntity? _duelingCharacter;
    private uint _opponentId;
    private float _countDownDuration;
    private float _duelDuration;
    private double _nextCheck = double.PositiveInfinity;
    private double _safeSince = double.PositiveInfinity;
    private (int Hp, int Mp)? _before;

    /// <summary>With the challenger.</summary>
    public event Action<BasePlayerCharacterEntity>? onRequestDueling;

    /// <summary>With the opponent and the seconds of the count-down and of the fight.</summary>
    public event Action<BasePlayerCharacterEntity, float, float>? onStartDueling;

    /// <summary>Whether the last one ended without a loser, as far as the client was told.</summary>
    public bool IsDraw { get; private set; }

    /// <summary>Whether the player has won the last one, as far as the client was told. The loser may be far away or gone.</summary>
    public bool HasWon { get; private set; }

    /// <summary>The kind of beast that has ended the last one, as far as the client was told; 0 for none.</summary>
    public int Interrupter { get; private set; }

    /// <summary>When the player last lost one, in unscaled seconds.</summary>
    public double LostAt { get; private set; } = double.NegativeInfinity;

    /// <summary>With the loser, if there is one and he is still here.</summary>
    public event Action<BasePlayerCharacterEntity?>? onEndDueling;

    /// <summary>When the count-down began, in unscaled seconds; -1 without a duel.</summary>
    public double DuelingStartTime { get; set; } = -1;

    /// <summary>When the opponent was set, in unscaled seconds.</summary>
    public double DuelingRequestTime { get; set; }

    /// <summary>Where the player begins the fight. Only the server and his own client know it, from the count-down on.</summary>
    public Vector3 Place { get; private set; }

    public bool IsDueling => DuelingStartTime > 0;

    public bool DuelingStarted => IsDueling && Elapsed > _countDownDuration;

    public bool DuelingTimeOut => IsDueling && Elapsed > _countDownDuration + _duelDuration;

    /// <summary>The opponent, or who has challenged the player. A challenge is forgotten after a while.</summary>
    public BasePlayerCharacterEntity? DuelingCharacter
    {
        get
        {
            if (!IsDueling && SecondsToAnswer <= 0)
                _duelingCharacter = null;
            return _duelingCharacter.Exists() ? _duelingCharacter : null;
        }
        set
        {
            _duelingCharacter = value;
            _opponentId = value?.ObjectId ?? 0;
            DuelingRequestTime = Time.UnscaledNow;
        }
    }

    public bool DisableDueling =>
        Entity.IsDead() || CurrentGameInstance.disableDueling || BaseGameNetworkManager.CurrentMapInfo is { DisableDueling: true };

    /// <summary>Wounds, poison and potions alike.</summary>
    public float PaceOfLife => DuelingStarted ? 1 / Lives : 1;

    /// <summary>After the count-down.</summary>
    public bool IsAgainst(BaseCharacterEntity other) => DuelingStarted && DuelingCharacter == other;

    /// <summary>How many times as long as a beast the opponent's shot into the leg holds the player.</summary>
    public float FindShareOfTime(in Buff buff, int level, EntityInfo applier) =>
        buff.disallowMove && DuelingStarted && DuelingCharacter is { } opponent && IsOf(opponent, applier) ? MathF.Min(HeldByArrow, LongestHold / buff.GetDuration(level)) : 1;

    /// <summary>Until a fighter who stands in a safe area has lost; he isn't hurt there, and hurts nobody. Infinite for all others.</summary>
    public double SecondsToReturn => DuelingStarted ? _safeSince + TimeToReturn - Time.UnscaledNow : double.PositiveInfinity;

    /// <summary>How much of harm that goes on is felt: of the opponent's none while he stands in a safe area.</summary>
    public float FindShareOfHarm(EntityInfo causer) =>
        !DuelingStarted || DuelingCharacter is not { } opponent || !IsOf(opponent, causer) ? 1 : opponent.IsInSafeArea ? 0 : ShareOfWhatGoesOn;

    private float SecondsToAnswer => (float)(DuelingRequestTime + CurrentGameInstance.duelingRequestDuration - Time.UnscaledNow);

    private double Elapsed => Time.UnscaledNow - DuelingStartTime;

    /// <summary>After a fight they stand some way apart, and one of them wants another.</summary>
    public bool IsInReach(uint objectId) => Entity.TryReach(objectId, out BasePlayerCharacterEntity? _, CallingDistance);

    public void StartDueling(float countDownDuration, float duelDuration)
    {
        (_countDownDuration, _duelDuration, _getsUp, Interrupter) = (countDownDuration, duelDuration, false, 0);
        DuelingStartTime = Time.UnscaledNow;
        if (IsServer)
            _nextCheck = Time.UnscaledNow;
    }

    public void StopDueling()
    {
        if (DuelingCharacter is { } opponent)
        {
            opponent.Dueling.ClearDuelingData();
            opponent.Dueling.DuelingCharacter = null;
        }
        ClearDuelingData();
        DuelingCharacter = null;
    }

    public void ClearDuelingData()
    {
        ReturnWounds();
        DuelingStartTime = -1;
        _nextCheck = double.PositiveInfinity;
    }

    /// <summary>On the server. Who is in no state to fight before it begins loses nothing.</summary>
    public void UpdateDueling()
    {
        if (DuelingTimeOut || DuelingCharacter is null || Entity.IsDead())
            EndDueling(null);
        else if (Entity.IsInSafeArea && !DuelingStarted)
            EndDueling(null);
        else if (SecondsToReturn <= 0)
            EndDueling(Entity);
    }

    /// <summary>On the server.</summary>
    public void EndDueling(BasePlayerCharacterEntity? loser)
    {
        var loserObjectId = loser?.ObjectId ?? 0;
        if (DuelingCharacter is { } opponent)
        {
            opponent.Dueling.CallOwnerEndDueling(loserObjectId);
            if (DuelingStarted)
            {
                EndHarm(Entity, opponent);
                EndHarm(opponent, Entity);
            }
        }
        CallOwnerEndDueling(loserObjectId);
        StopDueling();
    }

    /// <summary>
    /// Before a blow takes anything. Beasts seek no duelists, but one may have been after them before, or was hit by a stray arrow.
    /// </summary>
    public void BreakOffFor(BaseCharacterEntity attacker)
    {
        if (!IsServer || !IsDueling || attacker is not BaseMonsterCharacterEntity { Summoner: not BasePlayerCharacterEntity } beast)
            return;
        Interrupter = beast.CharacterDatabase.DataId;
        if (DuelingCharacter is { } opponent)
            opponent.Dueling.Interrupter = Interrupter;
        EndDueling(null);
    }

    private void Refresh()
    {
        _before = (Entity.CurrentHp, Entity.CurrentMp);
        (Entity.CurrentHp, Entity.CurrentMp, Entity.CurrentStamina) = (Entity.MaxHp, Entity.MaxMp, Entity.MaxStamina);
    }

    // Old wounds, too, or two who fight a bear would only have to challenge each other.
    private void ReturnWounds()
    {
        if (_before is { } before && !Entity.IsDead())
            (Entity.CurrentHp, Entity.CurrentMp) = before;
        _before = null;
    }

    // Poison would go on and kill after the fight.
    private static void EndHarm(BasePlayerCharacterEntity player, BasePlayerCharacterEntity opponent)
    {
        for (var i = player.Buffs.Count - 1; i >= 0; i--)
        {
            if (player.Buffs[i].type is BuffType.SkillDebuff or BuffType.StatusEffect && IsOf(opponent, player.Buffs[i].BuffApplier))
                player.Buffs.RemoveAt(i);
        }
    }

    private static bool IsOf(BasePlayerCharacterEntity player, EntityInfo causer) => causer.ObjectId == player.ObjectId || causer.SummonerObjectId == player.ObjectId;

    public override void EntityUpdate()
    {
        if (IsDueling && !IsServer && IsOwnerClient && !_duelingCharacter.Exists())
            MeetAgain();
        if (!DuelingStarted || !Entity.IsInSafeArea)
            _safeSince = double.PositiveInfinity;
        else if (double.IsPositiveInfinity(_safeSince))
            _safeSince = Time.UnscaledNow;
        if (IsServer && DuelingStarted && _before is null)
            Refresh();
        if (IsServer && _nextChallengers.Count > 0 && DuelingCharacter is null)
            HearNextChallenger();
        if (!IsServer || Time.UnscaledNow < _nextCheck && SecondsToReturn > 0)
            return;
        _nextCheck = Time.UnscaledNow + CheckInterval;
        UpdateDueling();
    }

    // Whoever has been out of sight comes back as another object, which knows nothing of the duel.
    private void MeetAgain()
    {
        if (!CurrentGameManager.Assets.TryGetSpawnedObject(_opponentId, out BasePlayerCharacterEntity? opponent))
            return;
        _duelingCharacter = opponent;
        var other = opponent.Dueling;
        (other._duelingCharacter, other._opponentId) = (Entity, ObjectId);
        (other.DuelingStartTime, other._countDownDuration, other._duelDuration) = (DuelingStartTime, _countDownDuration, _duelDuration);
    }

    // Who falls in the fight has lost it by then.
    public override void EntityOnDeath()
    {
        if (IsServer && IsDueling)
            EndDueling(null);
    }

    protected override void OnNetworkDestroy(byte reasons)
    {
        if (IsServer && IsDueling)
            EndDueling(DuelingStarted ? Entity : null);
    }
}
