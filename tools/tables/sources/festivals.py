"""The festivals that bring seedlings and better daily rewards, and the activity weeks in which they fall."""
import datetime

FESTIVALS = {
    "春节": "2021-02-12 2022-02-01 2023-01-22 2024-02-10 2025-01-29 2026-02-17 2027-02-06 2028-01-26 2029-02-13 "
            "2030-02-03 2031-01-23 2032-02-11 2033-01-31 2034-02-19 2035-02-08",
    "端午节": "2021-06-14 2022-06-03 2023-06-22 2024-06-10 2025-05-31 2026-06-19 2027-06-09 2028-05-28 2029-06-16 "
              "2030-06-05 2031-06-24 2032-06-12 2033-06-01 2034-06-20 2035-06-10",
    "中秋节": "2021-09-21 2022-09-10 2023-09-29 2024-09-17 2025-10-06 2026-09-25 2027-09-15 2028-10-03 2029-09-22 "
              "2030-09-12 2031-10-01 2032-09-19 2033-09-08 2034-09-27 2035-09-16",
}


def day_number(date):
    return (datetime.date.fromisoformat(date) - datetime.date(1970, 1, 1)).days


def activity_week(date):
    """Weeks begin on Friday."""
    return (day_number(date) - 1) // 7


def weeks(festival):
    return [activity_week(date) for date in FESTIVALS[festival].split()]
