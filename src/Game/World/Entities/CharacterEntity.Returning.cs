namespace Songfeng.Game.World;

/// <summary>Some of those whom the party has beaten by the road can't let it rest.</summary>
partial class CharacterEntity
{
    /// <summary>Sooner he would still remember how it ended, and step aside.</summary>
    const int DaysAway = 34;
    const int DaysWaiting = 45, MostReturning = 3;

    /// <summary>He goes home to practise, and keeps his place by the road. False if he goes for good.</summary>
    bool GoToPractise()
    {
        if (Info?.ReturnsAs is not { } later || !Talks.HasLost(TargetID)
            || Entities.GetAllEntityDataMap().Values.Count(other => other.InfoID == later) >= MostReturning)
            return false;
        if (IsInSight)
            TellLeaving();
        Become(later);
        SetTemporaryValue(EntityTempValue.ReturnTime, Time.TotalQuarters + DaysAway * TimeModel.QuartersPerDay);
        ForceShow(false);
        return true;
    }

    /// <summary>He fights as he always did, only better: no other way of fighting is drawn for him.</summary>
    void ComeBack()
    {
        RemoveTemporaryValue(EntityTempValue.ReturnTime);
        SetTemporaryValue(EntityTempValue.PractisedFor, 0);
        SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + DaysWaiting * TimeModel.QuartersPerDay);
        CancelForceShow();
    }
}
