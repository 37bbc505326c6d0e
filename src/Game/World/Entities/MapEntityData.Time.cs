namespace Songfeng.Game.World;

/// <summary>When it is here, when it is as at first, and when it leaves the world.</summary>
partial class MapEntityData
{
    bool IsVisibleByRule => State is EntityState.Normal or EntityState.Hide;

    /// <summary>Comes and goes by its hours, before the eyes of the party if that stands here.</summary>
    public void UpdateAppearStatus()
    {
        var before = State;
        if (!IsVisibleByRule || Info is not { } info)
            return;
        info.UpdateAppearStatus(this);
        if (State == before || !IsBesideParty)
            return;
        string ways = State == EntityState.Normal ? info.GetAppearDesc() : info.GetDisappearDesc();
        // Where the house has burnt down nobody has shutters any more.
        if (ways != "" && Map.StateHere is PlaceState.BurntDown or PlaceState.Rebuilding)
            ways = Texts.GetText(State == EntityState.Normal ? "Map.OpensInRuins" : "Map.ClosesInRuins");
        if (Texts.GetNext(ways, ways.Split('\n')) is { Length: > 0 } words && Records.Wear(words))
            Records.AddRecord(CustomColor.Normal, ScriptTexts.FillAsSaid(words, this));
        EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, State == EntityState.Normal);
        MeetPlayer();
    }

    /// <summary>Shown or hidden, whatever its hours say.</summary>
    public void ForceShow(bool show)
    {
        SetTemporaryValue(EntityTempValue.ShowFlag, show ? 0 : 1);
        ShowAsRuled();
    }

    public void CancelForceShow()
    {
        RemoveTemporaryValue(EntityTempValue.ShowFlag);
        ShowAsRuled();
    }

    /// <summary>After it was used up or has died: it returns after a while, or leaves the world.</summary>
    public void CheckToReset()
    {
        ForgetWhile();
        if (Info is not { } info)
            return;
        if (info.HaveProperty(EntityProperty.ResetOnDeath))
            SetTemporaryValue(EntityTempValue.ResetTime, Time.TotalQuarters + info.ResetInterval + 1);
        else if (!info.HaveProperty(EntityProperty.CycleReset) && CheckState(EntityState.Dead))
            Entities.AddToDestructionList(ID, isDead: true);
    }

    /// <summary>All that held only for a while; but what is here only for a while still goes when its time has come.</summary>
    void ForgetWhile()
    {
        bool leaves = TryGetTempValue(EntityTempValue.DestructTime, out int end);
        TempValues.Clear();
        if (leaves)
            SetTemporaryValue(EntityTempValue.DestructTime, end);
    }

    protected void CheckTimes()
    {
        int now = Time.TotalQuarters;
        if (TryGetTempValue(EntityTempValue.ResetTime, out int reset) && now >= reset)
        {
            Reset(isDead: false);
            return;
        }
        if (Info is { } info && info.HaveProperty(EntityProperty.CycleReset))
        {
            int count = TempValues.GetValueOrDefault(EntityTempValue.ResetInterval) + 1;
            if (count >= info.ResetInterval)
            {
                Reset(isDead: false);
                return;
            }
            SetTemporaryValue(EntityTempValue.ResetInterval, count);
        }
        if (CheckState(EntityState.Comatose) || !TryGetTempValue(EntityTempValue.DestructTime, out int end) || now < end || StaysTheNight
            || Map.Battle?.Enemies.Contains(ID) == true)
            return;
        RemoveTemporaryValue(EntityTempValue.DestructTime);
        Leave();
    }

    /// <summary>It leaves the world, and the party sees it go.</summary>
    public virtual void Leave()
    {
        bool isSeen = IsInSight;
        Entities.AddToDestructionList(ID, isDead: false);
        if (isSeen)
            TellLeaving();
    }

    /// <summary>Its time is over, but it doesn't go before the morning.</summary>
    protected virtual bool StaysTheNight => false;

    /// <summary>What the party sees when its time is over.</summary>
    protected virtual void TellLeaving() { }

    void ShowAsRuled()
    {
        if (!IsVisibleByRule || Info is not { } info)
            return;
        info.UpdateAppearStatus(this);
        if (IsBesideParty)
            EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, State == EntityState.Normal);
    }
}
