namespace Songfeng.Game.School;

/// <summary>Patients and those who treat them.</summary>
public sealed partial class ClinicModel : ModelBase<ClinicModel>;
