namespace Songfeng.Game.School;

/// <summary>
/// The model of a kind of building. It tells <see cref="BuildingModel.AddModel"/> in its InitModel, and keeps by the ids
/// of the buildings what only they have. Who works where stands in the work records, see <see cref="WorkHandler"/>.
/// </summary>
public interface IBuildingModel
{
    /// <summary>There is a new one: just finished, or there from the first day.</summary>
    void AddBuilding(int buildingID) { }

    /// <summary>How many can work there at a time.</summary>
    int GetMaxWorkerCount(int buildingID) => 0;

    /// <summary>What is done there is written down.</summary>
    bool KeepsLog => true;

    /// <summary>What somebody is at there, in a few words.</summary>
    string GetDispatchName(int buildingID, int chrID) => People.GetDispatchingNameByChrID(chrID);

    /// <summary>Where on the land somebody is who works there; null for where the building stands.</summary>
    (string MapID, string RegionID)? GetWorkPlace(int buildingID, int chrID) => null;

    /// <summary>He is no member any more, and his work has ended already.</summary>
    void OnDiscipleQuitSchool(int chrID) { }
}
