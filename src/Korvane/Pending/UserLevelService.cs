/*
 * Declares a service with no members beyond those of the Service base.
 */
namespace Korvane.Services.UserData;

public sealed class UserLevelService : Service;
