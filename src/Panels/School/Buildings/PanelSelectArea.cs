/*
 * Builds a menu with one line for each area, and choosing a line sends all the people given to the
 * menu there. The subclasses say which areas there are and how one person is sent, for forests and
 * for mines.
 */
namespace Songfeng.Panels;

/// <summary>Where somebody goes from now on.</summary>
public abstract class PanelSelectArea : PanelMenu<List<int>>
{
    protected abstract IEnumerable<(string ID, string Name)> GetAreas();

    protected abstract void Send(int chrID, string areaID);

    protected override IEnumerable<(string Text, Action Choose)> GetLines(List<int> people) =>
        GetAreas().Select(area => (Texts.FormatTextID("Areas.GoTo", area.Name), (Action)(() =>
        {
            // Runs at the click, not when the lines are built, and calls Send once for each
            // person.
            foreach (int id in people)
                Send(id, area.ID);
        })));
}

public sealed class PanelSelectForest : PanelSelectArea
{
    protected override IEnumerable<(string ID, string Name)> GetAreas() => Forests.GetAreas().Select(static id => (id, Forests.Areas[id].GetName()));

    protected override void Send(int chrID, string areaID) => Forests.SetChosenArea(chrID, areaID);
}

public sealed class PanelSelectMineArea : PanelSelectArea
{
    protected override IEnumerable<(string ID, string Name)> GetAreas() =>
        Mines.GetAreas().Keys.Select(static id => (id, Mines.GameData.AreaInfoMap[id].GetName()));

    protected override void Send(int chrID, string areaID)
    {
        Mines.SetChrScheduleArea(chrID, areaID);
        // Comes after the new area is set, so that listeners read the new one; three people make
        // three broadcasts.
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, chrID);
    }
}
